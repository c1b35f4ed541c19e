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

/** The current order as a store. There is one order, so all of them show the same. */
export const makeCurrentOrderStoreV2 = async () => {
  const [, {state: rawState, dispatch, dispose}] = await currentOrder.spawn();
  return {
    state: convertStateToAtom(rawState),
    rawState,
    dispatch,
    dispose,
    /** It has no events to tell of. */
    onEvent: (_listener: (event: never) => void): (() => void) => noop,
  };
};

export type CurrentOrderStore = Awaited<ReturnType<typeof makeCurrentOrderStoreV2>>;
