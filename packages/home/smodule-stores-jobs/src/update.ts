import type {Env, Update} from '@lmco/core-runtime';
import {makeUpdate, next, none, pair} from '@lmco/core-runtime';
import {makeGetItemEffect, makeSetItemEffect} from '@lmco/core-storage';
import {publicAnalyticsApi} from '@lmco/smodule-analytics';
import {getFullConfig} from '@lmco/smodule-app-config';
import {getLastShippingAddress} from '@lmco/smodule-current-order';
import {makeGoBackEffect, makeNavigateEffect} from '@lmco/smodule-navigation';
import {selectShelvesFromEnv, subscribeToShelves} from '@lmco/smodule-shelves';
import {parseStoreLabels, RESTAURANTS_FILTER_CODE, stringifyStoreLabels} from '@lmco/smodule-stores';
import {JOBS_MODAL} from './ids';
import type {Job} from './jobs';
import type {Msg} from './messages';
import {msgTypes} from './messages';
import type {Flags, State} from './state';
import {updaters} from './state';

const CACHE_KEY = 'smodule-stores-jobs/STORE_LABELS';
const SOURCE = 'home_page';

type JobsEnv = Env<Flags | undefined>;

const hasServices = (): boolean => getFullConfig()?.services !== undefined;

/** At the known address the categories of the last visit show at once. */
const makeStart = (env: JobsEnv): Flags => {
  const address = getLastShippingAddress(env);
  return {
    isTorvenServicesAvailable: hasServices(),
    ...(address ? {shippingAddress: address} : {}),
    ...env.flags,
  };
};

export const init = (env: JobsEnv): Update<State> =>
  pair(updaters.init(makeStart(env)), [
    makeGetItemEffect({key: CACHE_KEY, resultMsgType: msgTypes.CACHE_LOADED}),
    subscribeToShelves(env.id, msgTypes.SHELVES_UPDATE),
  ]);

const sync = (state: State, env: JobsEnv): State => {
  const shelves = selectShelvesFromEnv(env);
  return shelves
    ? updaters.syncShelvesData(env, state, {
        shippingAddress: shelves.shippingAddress,
        storeLabels: shelves.storeLabels as readonly Job[],
      })
    : state;
};

export const update = makeUpdate<State, Msg, JobsEnv>({
  CACHE_LOADED: (state, {item}, env) =>
    next(sync(updaters.setFromCache(env, state, parseStoreLabels(item)), env)),

  SHELVES_UPDATE: (state, _, env) => {
    const synced = sync(state, env);
    return pair(
      synced,
      synced.storeLabelsMap === state.storeLabelsMap
        ? none()
        : makeSetItemEffect({key: CACHE_KEY, item: stringifyStoreLabels(synced.storeLabelsMap)}),
    );
  },

  SCREEN_FOCUSED: (state, _, env) => next(sync(state, env)),

  OPEN_JOBS_MODAL: state => pair(state, makeNavigateEffect({name: JOBS_MODAL})),
  CLOSE_BTN_PRESSED: state => pair(state, makeGoBackEffect()),

  OPEN_JOB: (state, {code: storeType}, env) => {
    const shippingAddress = getLastShippingAddress(env);
    if (!shippingAddress) return next(state);
    return pair(state, [
      env.currentRoute?.name === JOBS_MODAL ? makeGoBackEffect() : none(),
      publicAnalyticsApi.trackEvent({
        eventName: 'Store Category Selected',
        eventData: {storeType, source: SOURCE},
      }),
      makeNavigateEffect(
        storeType === RESTAURANTS_FILTER_CODE
          ? {name: 'RESTAURANTS_LIST', params: {sourceForAnalytics: SOURCE}}
          : {
              name: 'StoreFilteredScreen',
              params: {flags: {storeType, shippingAddress, analyticsParams: {source: SOURCE}}},
            },
      ),
    ]);
  },

  OPEN_SERVICES: (state, _, env) => {
    const address = getLastShippingAddress(env);
    if (!address) return next(state);
    const userPoint = {lat: address.lat, lon: address.lon};
    return pair(state, makeNavigateEffect({name: 'TORVEN-SERVICES', params: {flags: {userPoint}}}));
  },

  ITEM_VIEWED: (state, {code, index}) =>
    pair(
      state,
      publicAnalyticsApi.trackEvent({
        eventName: 'Store Category Viewed',
        eventData: {storeType: code, position: index, source: SOURCE},
      }),
    ),
});
