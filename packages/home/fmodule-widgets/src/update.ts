import type {Env, Update} from '@lmco/core-runtime';
import {makeUpdate, next, none, notifySubscriberEffect, pair, subscriberIdToRemove} from '@lmco/core-runtime';
import {instanceModuleId as appConfigId, getAppConfig} from '@lmco/smodule-app-config';
import {publicAuthApi} from '@lmco/smodule-auth';
import {EventType, getUserHasCompaniesFromEnv, publicB2BCoreApi} from '@lmco/smodule-b2b-core';
import {addDaasAvailabilityListener, isDaasEnabledFromEnv} from '@lmco/smodule-daas-select-address';
import {
  GAMES_MAIN_MAIN_ENTRY_POINT_ENABLED,
  LOYALTY_DISABLE_LOYALTY_FEATURES,
  LOYALTY_INTERFACE_RAFFLE_ENTRY_POINT,
  NEW_FAVORITES,
  NEW_WIDGETS_REDESIGN,
  publicFeatureFlagsApi,
} from '@lmco/smodule-feature-flags';
import type {Msg} from './ids';
import {msgs} from './ids';
import type {Data, State} from './state';
import {makeInitialState, selectPublicState} from './state';
import {findWidget} from './widgets';

const COMPANY_EVENTS = [EventType.COMPANY_CHANGED, EventType.COMPANY_LOADED] as const;

/** Only customers without a company are invited to buy for one. */
const isB2bOffered = (isNewWidgetsEnabled: boolean, env: Env): boolean =>
  isNewWidgetsEnabled && !getUserHasCompaniesFromEnv(env);

/** Companies load some time after the start, and again after sign-in. */
const subscribeToCompanies = ({id}: Env) =>
  COMPANY_EVENTS.map(event => publicB2BCoreApi.subscribe(event, id, msgs.PROFILE_CHANGED.type));

export const init = (env: Env): Update<State> => {
  const [isOlvaLoyaltyDisabled, trackLoyalty] = publicFeatureFlagsApi.getIsFeatureFlagEnabled(
    LOYALTY_DISABLE_LOYALTY_FEATURES,
  );
  const [isRaffleEntryPointEnabled, trackRaffle] = publicFeatureFlagsApi.getIsFeatureFlagEnabled(
    LOYALTY_INTERFACE_RAFFLE_ENTRY_POINT,
  );
  const [games, trackGames] = publicFeatureFlagsApi.getFeatureState(GAMES_MAIN_MAIN_ENTRY_POINT_ENABLED);
  const [redesign, trackRedesign] = publicFeatureFlagsApi.getFeatureState(NEW_WIDGETS_REDESIGN);
  const [favorites, trackFavorites] = publicFeatureFlagsApi.getFeatureState(NEW_FAVORITES);
  const config = getAppConfig(env.state.get(appConfigId))?.config;
  const state = makeInitialState({
    featureFlags: {
      isOlvaLoyaltyDisabled,
      isRaffleEntryPointEnabled,
      isGamesEntryPointEnabled: games.enabled,
      isNewFavoritesEnabled: favorites.enabled,
      isNewWidgetsEnabled: redesign.enabled,
    },
    isAuthorized: env.isAuthorized,
    shouldShowDaasButton: isDaasEnabledFromEnv(env),
    shouldShowB2bButton: isB2bOffered(redesign.enabled, env),
    gamesDeeplink: config?.gamesDeeplink,
    raffleDeeplink: config?.raffleDeeplink,
  });
  return pair(state, [
    publicAuthApi.subscribe(env.id, msgs.AUTH_CHANGED.type),
    redesign.enabled ? subscribeToCompanies(env) : none(),
    trackLoyalty,
    trackGames,
    trackRaffle,
    trackFavorites,
    trackRedesign,
    addDaasAvailabilityListener({moduleId: env.id, responseMsg: msgs.LISTEN_ON_DAAS.type}),
  ]);
};

export const onDispose = ({data}: State, env: Env) => [
  publicAuthApi.unsubscribe(env.id),
  data.featureFlags.isNewWidgetsEnabled
    ? COMPANY_EVENTS.map(event => publicB2BCoreApi.unsubscribe(event, env.id))
    : none(),
];

/** Changes the data, and notifies subscribers if other widgets are visible now. */
const change = (state: State, fields: Partial<Data>): Update<State> => {
  const changed: State = {...state, data: {...state.data, ...fields}};
  const payload = selectPublicState(changed);
  if (String(payload.widgets) === String(selectPublicState(state).widgets)) return next(changed);
  return pair(
    changed,
    state.data.subscribers.map(subscriber => notifySubscriberEffect({...subscriber, payload})),
  );
};

const removeSubscriber = (state: State, moduleId: string): State => ({
  ...state,
  data: {
    ...state.data,
    subscribers: state.data.subscribers.filter(subscriber => subscriber.moduleId !== moduleId),
  },
});

export const update = makeUpdate<State, Msg>({
  WIDGET_PRESSED: (state, id) => pair(state, findWidget(id).open(state.data)),

  ADD_SUBSCRIBER: (state, subscriber) => {
    const {data} = removeSubscriber(state, subscriber.moduleId);
    return pair(
      {...state, data: {...data, subscribers: [...data.subscribers, subscriber]}},
      notifySubscriberEffect({...subscriber, payload: selectPublicState(state)}),
    );
  },
  REMOVE_SUBSCRIBER: (state, subscriber) => next(removeSubscriber(state, subscriberIdToRemove(subscriber))),

  AUTH_CHANGED: (state, isAuthorized, env) => {
    const [changed, effects] = change(state, {isAuthorized});
    // For guests the companies module starts late, so it may have missed the first subscription.
    return isAuthorized && state.data.featureFlags.isNewWidgetsEnabled
      ? pair(changed, [effects, subscribeToCompanies(env)])
      : pair(changed, effects);
  },
  LISTEN_ON_DAAS: (state, _, env) => change(state, {shouldShowDaasButton: isDaasEnabledFromEnv(env)}),
  PROFILE_CHANGED: (state, _, env) =>
    change(state, {shouldShowB2bButton: isB2bOffered(state.data.featureFlags.isNewWidgetsEnabled, env)}),
});
