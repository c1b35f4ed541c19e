import type {Effects, Update} from '@lmco/core-runtime';
import {makeUpdate, makeWhileAliveEffect, next, none, notifySubscribers, pair} from '@lmco/core-runtime';
import {isEqual} from '@lmco/core-utils';
import {publicOlvaPrimeNativeSaleApi} from '@lmco/fmodule-olva-prime-native-sale';
import {publicAnalyticsApi} from '@lmco/smodule-analytics';
import {
  ENABLE_PRIME,
  FeatureFlagServiceInstance,
  LOYALTY_DISABLE_LOYALTY_FEATURES,
  PRIME_NATIVE_SALE_REDESIGN,
} from '@lmco/smodule-feature-flags';
import {Paths, publicHttpApi, readAnswer} from '@lmco/smodule-http';
import {publicLoyaltiesApi, selectIsRegisteredInOlvaLoyaltyFromEnv} from '@lmco/smodule-loyalties';
import {makeNavigateEffect} from '@lmco/smodule-navigation';
import {publicOlvaPrimeInfoApi, readOlvaPrimeInfo} from '@lmco/smodule-olva-prime-info';
import {
  publicWaitForOlvaPrimeApi,
  selectIsWaitingOlvaPrimeFromEnv,
  WaitForOlvaPrimeModal,
} from '@lmco/smodule-wait-for-olva-prime';
import type {BannerEnv, Msg, State} from './ids';
import {msgs} from './ids';
import {SaleBannerHttpSchema} from './server';
import {hasSaleBanner} from './size';

const isFlagEnabled = (
  flag: Parameters<typeof FeatureFlagServiceInstance.getIsFeatureFlagEnabled>[0],
): boolean => FeatureFlagServiceInstance.getIsFeatureFlagEnabled(flag);

const isAvailable = (env: BannerEnv): boolean => {
  const subscription = readOlvaPrimeInfo(env);
  return (
    isFlagEnabled(ENABLE_PRIME) &&
    !isFlagEnabled(LOYALTY_DISABLE_LOYALTY_FEATURES) &&
    selectIsRegisteredInOlvaLoyaltyFromEnv(env) &&
    // Without this check, subscribers would see the offer until their subscription has loaded.
    subscription?.isLoaded === true &&
    !subscription.isOlvaPrimeSubscriptionActive &&
    (!selectIsWaitingOlvaPrimeFromEnv(env) || isFlagEnabled(PRIME_NATIVE_SALE_REDESIGN))
  );
};

const updateAndNotify = (
  before: State,
  after: State,
  {flags}: BannerEnv,
  effects: Effects = none(),
): Update<State> =>
  pair(after, [
    effects,
    hasSaleBanner(before) === hasSaleBanner(after) ? none() : notifySubscribers([flags.host]),
  ]);

/** Requests the banner once for each cart. */
const reloadIfChanged = (known: State, env: BannerEnv): Update<State> => {
  const state = {...known, isWaitingForOlvaPrime: selectIsWaitingOlvaPrimeFromEnv(env)};
  const {cart, lastFetchParams, isWaitingForOlvaPrime} = state;
  if (!isAvailable(env))
    return updateAndNotify(state, {type: 'UNAVAILABLE', cart, isWaitingForOlvaPrime}, env);
  if (isEqual(cart, lastFetchParams)) return next(state);
  return pair(
    {...state, type: 'LOADING', lastFetchParams: cart},
    publicHttpApi.get({
      path: Paths.loyalties.OlvaPrimeSaleDetailedBanner({...cart, isDuziRirGo: false}),
      schema: SaleBannerHttpSchema,
      replacesPrevious: true,
      invoker: {moduleId: env.id, resultMsg: msgs.infoLoaded.type},
    }),
  );
};

export const init = (env: BannerEnv): Update<State> => {
  const {id, flags} = env;
  const resultMsg = msgs.membershipChanged.type;
  const [state, effects] = reloadIfChanged(
    {type: 'UNAVAILABLE', cart: flags.cart, isWaitingForOlvaPrime: false},
    env,
  );
  return pair(state, [
    makeWhileAliveEffect(
      publicOlvaPrimeInfoApi.subscribeOnStateChange({moduleId: id, resultMsg}),
      publicOlvaPrimeInfoApi.unsubscribeFromStateChange({moduleId: id}),
    ),
    makeWhileAliveEffect(
      publicLoyaltiesApi.subscribeToEvent(id, 'onOlvaLoyaltyStatusChange', resultMsg),
      publicLoyaltiesApi.unsubscribeFromEvent(id, 'onOlvaLoyaltyStatusChange'),
    ),
    makeWhileAliveEffect(
      publicWaitForOlvaPrimeApi.subscribeOnStateChange({moduleId: id, resultMsg}),
      publicWaitForOlvaPrimeApi.unsubscribeOnStateChange(id),
    ),
    effects,
  ]);
};

export const update = makeUpdate<State, Msg, BannerEnv>({
  cartChanged: (state, cart, env) => reloadIfChanged({...state, cart}, env),
  membershipChanged: (state, _, env) => reloadIfChanged(state, env),
  infoLoaded: (state, received, env) => {
    if (state.type === 'UNAVAILABLE') return next(state);
    const answer = readAnswer(received);
    return updateAndNotify(
      state,
      answer.ok
        ? {...state, type: 'READY', saleBanner: answer.success.data}
        : {...state, type: 'ERROR', saleBanner: undefined},
      env,
    );
  },
  tapBanner: state =>
    pair(
      state,
      state.isWaitingForOlvaPrime
        ? makeNavigateEffect({name: WaitForOlvaPrimeModal})
        : publicOlvaPrimeNativeSaleApi.navigateToPrimeNativeSaleModal('cart'),
    ),
  bannerSeen: state =>
    pair(
      state,
      publicAnalyticsApi.trackEvent({
        eventName: 'Olva Raraz Subscription Banner Viewed',
        // Subscribers never see the banner.
        eventData: {isPrimeUser: false, source: 'cart'},
      }),
    ),
});
