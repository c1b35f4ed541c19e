import type {Effects, Env, Update} from '@lmco/core-runtime';
import {
  ERROR_NOTIFY_SUBSCRIBER,
  makeUpdate,
  next,
  none,
  notifySubscriberEffect,
  pair,
  subscriberIdToRemove,
} from '@lmco/core-runtime';
import {publicAuthApi} from '@lmco/smodule-auth';
import {makeOpenUrlInAppBrowserEffect} from '@lmco/smodule-browser';
import {FeatureFlagServiceInstance, LOYALTY_DISABLE_LOYALTY_FEATURES} from '@lmco/smodule-feature-flags';
import {Paths, publicHttpApi, readAnswer} from '@lmco/smodule-http';
import {publicOlvaPrimeInfoApi, readOlvaPrimeInfo} from '@lmco/smodule-olva-prime-info';
import type {Msg} from './ids';
import {msgs, olvaLoyaltyInfo} from './ids';
import {selectStateData} from './selectors';
import {OlvaLoyaltyInfoHttpSchema} from './server';
import type {State} from './state';

const moduleId = olvaLoyaltyInfo.id;

const makeLoadLoyaltyInfoEffect = (isLowPriority: boolean): Effects =>
  publicHttpApi.get({
    path: Paths.loyalties.LoyaltyInfo(),
    schema: OlvaLoyaltyInfoHttpSchema,
    replacesPrevious: true,
    isLowPriority,
    invoker: {moduleId, resultMsg: msgs.RECEIVED.type},
  });

const isDisabled = (): boolean =>
  FeatureFlagServiceInstance.getIsFeatureFlagEnabled(LOYALTY_DISABLE_LOYALTY_FEATURES);

const isSubscriber = (env: Env): boolean | undefined => {
  const info = readOlvaPrimeInfo(env);
  return info?.isLoaded ? info.isOlvaPrimeSubscriptionActive : undefined;
};

/**
 * By default this is a background request. A refetch isn't, because the customer is waiting for the texts.
 */
const load = (state: State, env: Env, {isLowPriority = true} = {}): Update<State> =>
  state.type === 'DISABLED'
    ? next(state)
    : pair(
        {...state, type: 'LOADING', areTextsForSubscriber: isSubscriber(env)},
        makeLoadLoyaltyInfoEffect(isLowPriority),
      );

const updateAndNotify = (state: State): Update<State> =>
  pair(state, state.subscribers.map(notifySubscriberEffect));

const removeSubscriber = (state: State, id: string): Update<State> =>
  next({...state, subscribers: state.subscribers.filter(subscriber => subscriber.moduleId !== id)});

export const init = (env: Env): Update<State> => {
  const type = isDisabled() ? 'DISABLED' : 'LOADING';
  const [state, begun] = load({type, subscribers: []}, env);
  return pair(state, [
    publicAuthApi.subscribe(moduleId, msgs.authChanged.type),
    publicOlvaPrimeInfoApi.subscribeOnStateChange({moduleId, resultMsg: msgs.primeInfoChanged.type}),
    begun,
  ]);
};

export const update = makeUpdate<State, Msg>({
  refetch: (state, _, env) => load(state, env, {isLowPriority: false}),

  // The texts are about the customer's own subscription.
  authChanged: ({loyaltyData: _, ...state}, _isAuthorized, env) => load(state, env),
  primeInfoChanged: (state, _, env) => {
    const areTextsForSubscriber = isSubscriber(env);
    if (areTextsForSubscriber === undefined || areTextsForSubscriber === state.areTextsForSubscriber)
      return next(state);
    // The server already knew the subscription when it sent the texts.
    return state.areTextsForSubscriber === undefined
      ? next({...state, areTextsForSubscriber})
      : load(state, env);
  },

  RECEIVED: (state, received) => {
    const answer = readAnswer(received);
    if (answer.ok) return updateAndNotify({...state, type: 'READY', loyaltyData: answer.success});
    return updateAndNotify({...state, type: state.loyaltyData ? 'READY' : 'ERROR'});
  },

  openDocument: (state, name) => {
    const data = selectStateData(state);
    const url = data?.notRegistered.urls?.[name] ?? data?.registered.urls?.[name];
    return pair(state, url ? makeOpenUrlInAppBrowserEffect({url}) : none());
  },

  subscribeOnStateChange: (state, subscriber) => {
    const others = state.subscribers.filter(({moduleId: id}) => id !== subscriber.moduleId);
    return next({...state, subscribers: [...others, subscriber]});
  },
  unsubscribeFromStateChange: (state, data) => removeSubscriber(state, subscriberIdToRemove(data)),
  [ERROR_NOTIFY_SUBSCRIBER]: (state, data) => removeSubscriber(state, subscriberIdToRemove(data)),
});
