import type {ReadableAtom} from '@lmco/core-models';
import {convertSignalToAtom, derivedAtom} from '@lmco/core-models';
import type {ReadableSignal} from '@lmco/core-runtime';
import {noop} from '@lmco/core-utils';
import {currentOrder} from '../ids';
import type {State} from '../state';
import type {ModelState} from './state';
import {convertState} from './state';

export const convertStateToAtom = (signal: ReadableSignal<State>): ReadableAtom<ModelState> =>
  derivedAtom(convertSignalToAtom(signal), convertState);

/** Creates a store of the current order. There is only one order, so all stores have the same state. */
export const makeCurrentOrderStoreV2 = async () => {
  const [, {state: rawState, dispatch, dispose}] = await currentOrder.spawn();
  return {
    state: convertStateToAtom(rawState),
    rawState,
    dispatch,
    dispose,
    /** There are no events, so the listener is never called. */
    onEvent: (_listener: (event: never) => void): (() => void) => noop,
  };
};

export type CurrentOrderStore = Awaited<ReturnType<typeof makeCurrentOrderStoreV2>>;
