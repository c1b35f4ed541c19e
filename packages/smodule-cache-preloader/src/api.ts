import type {Spawned} from '@lmco/core-runtime';
import {genModuleId, getSupervisor, makeDispatchEffect} from '@lmco/core-runtime';
import type {Msg, PageRequestParams, ShelvesParams} from './messages';
import {msgs} from './messages';
import type {State} from './state';

export const moduleId = 'smodule-cache-preloader';
export const uniqId = 'smodule';
export const instanceModuleId = genModuleId<Msg, State>(moduleId, uniqId);

/** The blocks of the main page tell here what they ask for, so that the next start can ask ahead of them. */
export const cachePreloaderPublicApi = {
  updateShelvesRequestParams: (params: ShelvesParams) =>
    makeDispatchEffect(msgs.updateShelvesRequestParams(params), instanceModuleId),
  updateRestaurantsRequestParams: (params: PageRequestParams) =>
    makeDispatchEffect(msgs.updateRestaurantsRequestParams(params), instanceModuleId),
  updateStoresRequestParams: (params: PageRequestParams) =>
    makeDispatchEffect(msgs.updateStoresRequestParams(params), instanceModuleId),
  updateHeroBannerRequestParams: (params: PageRequestParams) =>
    makeDispatchEffect(msgs.updateHeroBannerRequestParams(params), instanceModuleId),
};

export const spawnCachePreloader = (): Spawned<State, Msg> =>
  getSupervisor().spawn(moduleId) as Spawned<State, Msg>;

/** The step of the app's start that begins to load the main page ahead of need. */
export const makeSpawnCachePreloader = () => ({
  id: moduleId,
  run: (resolve: () => void): void => {
    spawnCachePreloader();
    resolve();
  },
});
