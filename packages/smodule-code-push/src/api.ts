import type {ModuleHandle} from '@lmco/core-runtime';
import {genModuleId, getSupervisor} from '@lmco/core-runtime';
import type {Msg} from './messages';
import type {State} from './update';

export const moduleId = 'smodule-code-push';
export const uniqId = 'smodule';
export const instanceModuleId = genModuleId<Msg, State>(moduleId, uniqId);

/** Looks for new code of the app and brings it. Where there is no such service, nothing happens. */
export const spawnCodePushModule = (): ModuleHandle<State, Msg> =>
  getSupervisor().spawn(moduleId)[1] as ModuleHandle<State, Msg>;
