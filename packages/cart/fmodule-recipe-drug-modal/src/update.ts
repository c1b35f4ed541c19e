import type {Effects, Update} from '@lmco/core-runtime';
import {makeUpdate, next, none, pair} from '@lmco/core-runtime';
import {publicAnalyticsApi} from '@lmco/smodule-analytics';
import {getLastShippingAddress} from '@lmco/smodule-current-order';
import {publicHttpApi, readAnswer} from '@lmco/smodule-http';
import {makeCloseScreenEffect, makeGoBackEffect} from '@lmco/smodule-navigation';
import {MODAL_DRUG_PICKUP_STORE_SELECT} from './ids';
import type {Msg} from './messages';
import {makeNavigateToRetailerSelect, makeNavigateToStoreSelect} from './next-screens';
import {
  type AlertEnv,
  getPharmacyShelf,
  getPickupPlace,
  makeFetchRetailers,
  makeFetchStores,
  makeShowErrorEffect,
} from './requests';
import {EStateType, type State} from './state';

/** Closes the alert if it has nothing to show, because it would only block the screen below. */
const closeWithError = (state: State): Update<State> =>
  pair(state, [makeShowErrorEffect(), makeCloseScreenEffect(MODAL_DRUG_PICKUP_STORE_SELECT)]);

export const init = (env: AlertEnv): Update<State> => {
  const state: State = {type: EStateType.LoadingStores};
  return getPickupPlace(env) ? pair(state, makeFetchStores(env)) : closeWithError(state);
};

export const onDispose = (_: State, env: AlertEnv): Effects => publicHttpApi.abort(env.id);

const trackAds = (action: 'Closed' | 'Clicked', {flags}: AlertEnv): Effects =>
  flags.adsCollectionAnalyticsParams
    ? publicAnalyticsApi.trackEvent({
        eventName: `Ads Collection Modal ${action}`,
        eventData: {...flags.adsCollectionAnalyticsParams, modalType: 'pickup_warning'},
      })
    : none();

const NEXT_SCREENS: {readonly [Type in State['type']]?: (env: AlertEnv) => Effects} = {
  StoresExists: makeNavigateToStoreSelect,
  RetailersExists: makeNavigateToRetailerSelect,
  NoStores: none,
};

export const update = makeUpdate<State, Msg, AlertEnv>({
  'fmodule-recipe-drug-modal/RECEIVE_STORES': (state, response, env) => {
    if (state.type !== EStateType.LoadingStores) return next(state);
    const answer = readAnswer(response);
    if (!answer.ok) return closeWithError(state);
    if (answer.success.stores.length > 0) return next({type: EStateType.StoresExists});
    const loading: State = {type: EStateType.LoadingRetailers};
    return getLastShippingAddress(env) && getPharmacyShelf(env)
      ? pair(loading, makeFetchRetailers(env))
      : closeWithError(loading);
  },

  'fmodule-recipe-drug-modal/RECEIVE_RETAILERS': (state, response) => {
    if (state.type !== EStateType.LoadingRetailers) return next(state);
    const answer = readAnswer(response);
    if (!answer.ok) return closeWithError(state);
    return next({
      type: answer.success.retailers.length > 0 ? EStateType.RetailersExists : EStateType.NoStores,
    });
  },

  'fmodule-recipe-drug-modal/CLOSE_MODAL': (state, _, env) =>
    pair(state, [makeGoBackEffect(), trackAds('Closed', env)]),

  'fmodule-recipe-drug-modal/ACCEPT': (state, _, env) => {
    const openNextScreen = NEXT_SCREENS[state.type];
    if (!openNextScreen) return next(state);
    return pair(state, [
      makeGoBackEffect(),
      publicAnalyticsApi.trackEvent({
        eventName: 'Pickup Popup Completed',
        eventData: {source: env.flags.analyticsParams.sourcePickup, type: 'prescription'},
      }),
      trackAds('Clicked', env),
      openNextScreen(env),
    ]);
  },
});
