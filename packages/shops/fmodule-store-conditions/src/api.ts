import type {AnswerType, SpawnAnswer, StateProvider} from '@lmco/core-runtime';
import type {StoreTermsNotification} from '@lmco/smodule-delivery-terms';
import type {Flags} from './ids';
import {moduleId, storeConditions} from './ids';
import {msgs, termsMsgs} from './messages';
import type {State} from './state';

export const publicStoreConditionsApi = {
  /**
   * Starts an instance for a store. `resultMsg` receives its id. The caller must end it with
   * `makeDisposeEffect`.
   */
  spawn: (flags: Pick<Flags, 'storeId' | 'source'>, resultMsg: AnswerType<SpawnAnswer>) =>
    storeConditions.start({flags, resultMsg}),
  /** Requests the terms again. The current ones stay visible until the response arrives. */
  refresh: (instanceId: string) => storeConditions.send(msgs.refresh({}), instanceId),
  /** Passes on terms that the caller already has. */
  setStoreTerms: (terms: StoreTermsNotification, instanceId: string) =>
    storeConditions.send(termsMsgs.setStoreTerms(terms), instanceId),
};

/** For code outside of update functions. */
export const publicCompatStoreConditionsApi = {moduleId, spawn: storeConditions.spawn};

const makeSummary = (state: State | undefined) => ({
  isFailed: state?.type === 'error',
  isLoaded: state?.type === 'loaded',
  isLoading: state?.type === 'loading',
  isDisabledBySurge: state?.type === 'loaded' && state.store.isDisabledBySurge,
  isPaused: state?.type === 'loaded' && !state.conditions.nextDelivery,
});

export const publicStoreConditionsSelectors = {
  fromStateProvider: (provider: StateProvider, instanceId = '') => ({
    getSummary: () => makeSummary(storeConditions.read(provider, instanceId)),
  }),
};
