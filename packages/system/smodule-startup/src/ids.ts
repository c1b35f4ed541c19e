import {singleModule} from '@lmco/core-runtime';
import type {StartupFlags} from './api';
import type {Msg} from './messages';
import type {State} from './state';

export const startup = singleModule<Msg, State, StartupFlags>('smodule-startup', 'smodule');
export const instanceModuleId = startup.id;
export const moduleId = startup.moduleId;
export const uniqId = startup.uniqId;
