import type {Effect} from '@lmco/core-runtime';
import {singleModule} from '@lmco/core-runtime';
import type {LoaderMsg} from './messages';
import {makeHideAllMsg, makeHideMsg, makeHoldMsg, makeShowMsg, makeShowSingleMsg} from './messages';
import type {LoaderState} from './update';

export const globalLoader = singleModule<LoaderMsg, {readonly visible: boolean}, undefined, LoaderState>(
  'smodule-global-loader',
  'smodule',
);
export const instanceModuleId = globalLoader.id;
export const moduleId = globalLoader.moduleId;

type MakeEffect = (requesterId: string) => Effect;

export const makeGlobalLoaderShowEffect: MakeEffect = id => globalLoader.send(makeShowMsg(id));
/** Takes the presses too, but shows itself only after a long wait: for a page that says by itself that it is busy. */
export const makeGlobalLoaderHoldEffect: MakeEffect = id => globalLoader.send(makeHoldMsg(id));
export const makeGlobalLoaderShowSingleEffect: MakeEffect = id => globalLoader.send(makeShowSingleMsg(id));
/** Ends only what this requester holds, so it does no harm from one that holds nothing. */
export const makeGlobalLoaderHideEffect: MakeEffect = id => globalLoader.send(makeHideMsg(id));
export const makeGlobalLoaderHideAllEffect: MakeEffect = id => globalLoader.send(makeHideAllMsg(id));

export const publicGlobalLoaderApi = {
  show: makeGlobalLoaderShowEffect,
  hide: makeGlobalLoaderHideEffect,
  hideAll: makeGlobalLoaderHideAllEffect,
};

/** The same at once, for callbacks of views. */
export const publicGlobalLoaderCompatApi = {
  show: (requesterId: string): void => globalLoader.dispatch(makeShowMsg(requesterId)),
  hide: (requesterId: string): void => globalLoader.dispatch(makeHideMsg(requesterId)),
};
