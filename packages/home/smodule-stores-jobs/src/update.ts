import type {Env, Update} from '@lmco/core-runtime';
import {makeDispatchEffect, makeUpdate, next, none, pair} from '@lmco/core-runtime';
import {makeGetItemEffect, makeSetItemEffect} from '@lmco/core-storage';
import {publicAnalyticsApi} from '@lmco/smodule-analytics';
import {getLastShippingAddress, isAddressOfPreviousCustomer} from '@lmco/smodule-current-order';
import {FeatureFlags, publicFeatureFlagsApi} from '@lmco/smodule-feature-flags';
import {makeCloseScreenEffect, makeNavigateEffect} from '@lmco/smodule-navigation';
import {
  makeOpenJobOrShelfMsg,
  selectShelvesFromEnv,
  shelvesInstanceId,
  subscribeToShelves,
} from '@lmco/smodule-shelves';
import {parseStoreLabels, stringifyStoreLabels} from '@lmco/smodule-stores';
import {hasServices} from './has-services';
import {CACHE_KEY, JOBS_MODAL} from './ids';
import type {Job} from './jobs';
import type {Msg} from './messages';
import {msgTypes} from './messages';
import type {Flags, State} from './state';
import {updaters} from './state';

const SOURCE = 'home_page';

type JobsEnv = Env<Flags | undefined>;

/** If the address is known, the categories of the last visit are shown at once. */
const makeInitialFlags = (env: JobsEnv, jobsRedesignVariant: string): Flags => {
  const address = getLastShippingAddress(env);
  return {
    isTorvenServicesAvailable: hasServices(),
    jobsRedesignVariant,
    ...(address ? {shippingAddress: address} : {}),
    ...env.flags,
  };
};

const sync = (state: State, env: JobsEnv): State => {
  const shelves = selectShelvesFromEnv(env);
  return shelves
    ? updaters.syncShelvesData(env, state, {
        shippingAddress: shelves.shippingAddress,
        storeLabels: shelves.storeLabels as readonly Job[],
      })
    : state;
};

const saveLabels = ({storeLabelsMap}: State, env: JobsEnv) =>
  isAddressOfPreviousCustomer(env)
    ? none()
    : makeSetItemEffect({key: CACHE_KEY, item: stringifyStoreLabels(storeLabelsMap)});

export const init = (env: JobsEnv): Update<State> => {
  const [{featureState}, trackFlag] = publicFeatureFlagsApi.getFeatureState(FeatureFlags.JOBS_REDESIGN);
  return pair(sync(updaters.init(makeInitialFlags(env, featureState)), env), [
    trackFlag,
    makeGetItemEffect({key: CACHE_KEY, resultMsgType: msgTypes.CACHE_LOADED}),
    subscribeToShelves(env.id, msgTypes.SHELVES_UPDATE),
  ]);
};

export const update = makeUpdate<State, Msg, JobsEnv>({
  CACHE_LOADED: (state, {item}, env) => {
    const synced = sync(updaters.setFromCache(env, state, parseStoreLabels(item)), env);
    // By now the shelves have usually sent newer categories, which must be stored.
    return pair(
      synced,
      stringifyStoreLabels(synced.storeLabelsMap) === item ? none() : saveLabels(synced, env),
    );
  },

  SHELVES_UPDATE: (state, _, env) => {
    const synced = sync(state, env);
    return pair(synced, synced.storeLabelsMap === state.storeLabelsMap ? none() : saveLabels(synced, env));
  },

  SCREEN_FOCUSED: (state, _, env) => next(sync(state, env)),

  OPEN_JOBS_MODAL: state => pair(state, makeNavigateEffect({name: JOBS_MODAL})),
  CLOSE_BTN_PRESSED: state => pair(state, makeCloseScreenEffect(JOBS_MODAL)),

  OPEN_JOB: (state, {code}) =>
    pair(state, [
      makeCloseScreenEffect(JOBS_MODAL),
      publicAnalyticsApi.trackEvent({
        eventName: 'Store Category Selected',
        eventData: {storeType: code, source: SOURCE},
      }),
      makeDispatchEffect(makeOpenJobOrShelfMsg({code, sourceToFilteredScreen: SOURCE}), shelvesInstanceId),
    ]),

  OPEN_SERVICES: (state, _, env) => {
    const address = getLastShippingAddress(env);
    if (!address) return next(state);
    const userPoint = {lat: address.lat, lon: address.lon};
    return pair(state, makeNavigateEffect({name: 'TORVEN-SERVICES', params: {flags: {userPoint}}}));
  },

  customerLeft: state => next(updaters.clearOtherAddresses(state)),

  ITEM_VIEWED: (state, {code, index}) =>
    pair(
      state,
      publicAnalyticsApi.trackEvent({
        eventName: 'Store Category Viewed',
        eventData: {storeType: code, position: index, source: SOURCE},
      }),
    ),
});
