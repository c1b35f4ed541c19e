import './handlers';
import type {Spawned} from '@lmco/core-runtime';
import {defineModule, getSupervisor} from '@lmco/core-runtime';
import type {Msg} from './messages';
import type {State} from './state';
import {init, onDispose, update} from './update';

export const tabbarModuleId = 'tabbar';

export const tabbarModuleDefinition = defineModule({id: tabbarModuleId, init, update, onDispose});

export const spawnTabbarModule = (): Spawned<State, Msg> => getSupervisor().spawn(tabbarModuleDefinition);
