import type {Effect} from '@lmco/core-runtime';
import {genModuleId, getSupervisor, makeDispatchEffect} from '@lmco/core-runtime';
import type {LoaderMsg} from './messages';
import {makeHideAllMsg, makeHideMsg, makeShowMsg, makeShowSingleMsg} from './messages';

export const moduleId = 'smodule-global-loader';
export const uniqId = 'smodule';
export const instanceModuleId = genModuleId<LoaderMsg, {readonly visible: boolean}>(moduleId, uniqId);

type MakeEffect = (requesterId: string) => Effect;

export const makeGlobalLoaderShowEffect: MakeEffect = id =>
  makeDispatchEffect(makeShowMsg(id), instanceModuleId);
export const makeGlobalLoaderShowSingleEffect: MakeEffect = id =>
  makeDispatchEffect(makeShowSingleMsg(id), instanceModuleId);
/** Ends only what this requester holds, so it does no harm from one that holds nothing. */
export const makeGlobalLoaderHideEffect: MakeEffect = id =>
  makeDispatchEffect(makeHideMsg(id), instanceModuleId);
export const makeGlobalLoaderHideAllEffect: MakeEffect = id =>
  makeDispatchEffect(makeHideAllMsg(id), instanceModuleId);

export const publicGlobalLoaderApi = {
  show: makeGlobalLoaderShowEffect,
  hide: makeGlobalLoaderHideEffect,
  hideAll: makeGlobalLoaderHideAllEffect,
};

/** The same at once, for callbacks of views. */
export const publicGlobalLoaderCompatApi = {
  show: (requesterId: string): void => getSupervisor().dispatch(instanceModuleId, makeShowMsg(requesterId)),
  hide: (requesterId: string): void => getSupervisor().dispatch(instanceModuleId, makeHideMsg(requesterId)),
};
