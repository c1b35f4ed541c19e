import type {DispatchEffect, Env, ModuleHandle} from '@lmco/core-runtime';
import {genModuleId, getSupervisor, makeDispatchEffect} from '@lmco/core-runtime';
import type {Msg} from './messages';
import {makeShowUpdateModalIfNeeded} from './messages';
import type {State} from './state';

export const moduleId = 'smodule-app-update';
export const uniqId = 'smodule';
export const instanceModuleId = genModuleId<Msg, State>(moduleId, uniqId);

export const UPDATE_APP_SCREEN = 'UPDATE_APP_SCREEN';
export const SOFT_UPDATE_APP_MODAL = 'SOFT_UPDATE_APP_MODAL';

export const publicAppUpdateApi = {
  /** Advises an update when there is one and the last advice is long ago. */
  showUpdateModalIfNeeded: (): DispatchEffect =>
    makeDispatchEffect(makeShowUpdateModalIfNeeded(), instanceModuleId),
};

/** Nothing before the service runs: then no update is required. */
export const getAppUpdateStateFromEnv = (env: Pick<Env, 'state'>): State | undefined =>
  env.state.get(instanceModuleId);

export const spawnAppUpdateModule = (): ModuleHandle<State, Msg> =>
  getSupervisor().spawn(moduleId)[1] as ModuleHandle<State, Msg>;

/** The step of the app's start that compares versions; the configuration must be there by then. */
export const makeSharedAppUpdate = () => ({
  id: instanceModuleId,
  run: (resolve: () => void): void => {
    spawnAppUpdateModule();
    resolve();
  },
});
