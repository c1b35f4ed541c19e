import type {AnswerType, SpawnAnswer, StateProvider} from '@lmco/core-runtime';
import type {StoreTermsNews} from '@lmco/smodule-delivery-terms';
import type {Flags} from './ids';
import {moduleId, storeConditions} from './ids';
import {msgs, termsMsgs} from './messages';
import type {State} from './state';

export const publicStoreConditionsApi = {
  /** Starts an instance for a store; its id comes by `resultMsg`. Whoever asked ends it with `makeDisposeEffect`. */
  spawn: (flags: Pick<Flags, 'storeId' | 'source'>, resultMsg: AnswerType<SpawnAnswer>) =>
    storeConditions.start({flags, resultMsg}),
  /** Asks for the terms again; what is shown stays meanwhile. */
  refresh: (instanceId: string) => storeConditions.send(msgs.refresh({}), instanceId),
  /** Hands over terms that the caller knows already. */
  setStoreTerms: (terms: StoreTermsNews, instanceId: string) =>
    storeConditions.send(termsMsgs.setStoreTerms(terms), instanceId),
};

/** For code that isn't an update. */
export const publicCompatStoreConditionsApi = {moduleId, spawn: storeConditions.spawn};

const summarise = (state: State | undefined) => ({
  isFailed: state?.type === 'error',
  isLoaded: state?.type === 'loaded',
  isLoading: state?.type === 'loading',
  isDisabledBySurge: state?.type === 'loaded' && state.store.isDisabledBySurge,
  isPaused: state?.type === 'loaded' && !state.conditions.nextDelivery,
});

export const publicStoreConditionsSelectors = {
  fromStateProvider: (provider: StateProvider, instanceId = '') => ({
    getSummary: () => summarise(storeConditions.read(provider, instanceId)),
  }),
};
