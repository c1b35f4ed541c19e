import type {Effect} from '@lmco/core-runtime';
import {singleModule} from '@lmco/core-runtime';
import type {LoaderMsg} from './messages';
import {makeHideAllMsg, makeHideMsg, makeHoldMsg, makeShowMsg, makeShowSingleMsg, msgs} from './messages';
import type {LoaderState} from './update';

export const globalLoader = singleModule<LoaderMsg, {readonly visible: boolean}, undefined, LoaderState>(
  'smodule-global-loader',
  'smodule',
);
export const instanceModuleId = globalLoader.id;
export const moduleId = globalLoader.moduleId;

type MakeEffect = (requesterId: string) => Effect;

export const makeGlobalLoaderShowEffect: MakeEffect = id => globalLoader.send(makeShowMsg(id));
/**
 * Blocks presses at once but becomes visible only after a long wait. For screens that show their own loading
 * state.
 */
export const makeGlobalLoaderHoldEffect: MakeEffect = id => globalLoader.send(makeHoldMsg(id));
/**
 * Shows a text with the loader if the customer has to do something before it can end. Without a text, the
 * previous one disappears.
 */
export const makeGlobalLoaderExplainEffect = (id: string, text?: string): Effect =>
  globalLoader.send(msgs.explain({instanceModuleId: id, text}));
export const makeGlobalLoaderShowSingleEffect: MakeEffect = id => globalLoader.send(makeShowSingleMsg(id));
/** Releases only this requester's hold, so it is safe to call without one. */
export const makeGlobalLoaderHideEffect: MakeEffect = id => globalLoader.send(makeHideMsg(id));
export const makeGlobalLoaderHideAllEffect: MakeEffect = id => globalLoader.send(makeHideAllMsg(id));

export const publicGlobalLoaderApi = {
  show: makeGlobalLoaderShowEffect,
  hide: makeGlobalLoaderHideEffect,
  hideAll: makeGlobalLoaderHideAllEffect,
};

/** The same as immediate calls, for callbacks of components. */
export const publicGlobalLoaderCompatApi = {
  show: (requesterId: string): void => globalLoader.dispatch(makeShowMsg(requesterId)),
  hide: (requesterId: string): void => globalLoader.dispatch(makeHideMsg(requesterId)),
};
