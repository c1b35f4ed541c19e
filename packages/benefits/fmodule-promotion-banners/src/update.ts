import type {Effects, Env, Update} from '@lmco/core-runtime';
import {makeUpdate, makeWhileAliveEffect, next, none, pair} from '@lmco/core-runtime';
import {publicAnalyticsApi} from '@lmco/smodule-analytics';
import {getCurrentOrderFromEnv} from '@lmco/smodule-current-order';
import {FeatureFlagServiceInstance, LOYALTY_DISABLE_LOYALTY_FEATURES} from '@lmco/smodule-feature-flags';
import {Paths, publicHttpApi, readAnswer} from '@lmco/smodule-http';
import {publicLoyaltiesApi} from '@lmco/smodule-loyalties';
import {publicRootApi} from '@lmco/smodule-root';
import type {Flags, Msg, State} from './ids';
import {msgs} from './ids';
import {getLoyaltiesStatus} from './loyalties-status';
import {PromoBannersHttpSchema} from './server';

type BannerEnv = Env<Flags>;

const fetchBanner = (env: BannerEnv): Effects => {
  const {
    id,
    flags: {bannerType, shipmentNumber, storeId},
  } = env;
  // The customer's current order, even if the page is about another order.
  const orderNumber = getCurrentOrderFromEnv(env)?.number;
  return publicHttpApi.get({
    path: Paths.loyalties.OlvaLoyaltiesPromoBanners({
      type: bannerType,
      ...(shipmentNumber !== undefined && {shipmentNumber}),
      ...(storeId !== undefined && {storeId: String(storeId)}),
      ...(orderNumber !== undefined && {orderNumber}),
    }),
    schema: PromoBannersHttpSchema,
    requestId: id,
    replacesPrevious: true,
    isLowPriority: true,
    invoker: {moduleId: id, resultMsg: msgs.receivePromoBanner.type},
  });
};

const track =
  (moment: 'Viewed' | 'Clicked') =>
  (state: State, _: unknown, {flags: {bannerType}}: BannerEnv): Update<State> =>
    pair(
      state,
      publicAnalyticsApi.trackEvent({
        eventName: `Olva Loyalty Promo Banner ${moment}`,
        eventData: {bannerType},
      }),
    );

export const init = (env: BannerEnv): Update<State> => {
  const {registrationState} = getLoyaltiesStatus(env);
  return !env.isAuthorized ||
    FeatureFlagServiceInstance.getIsFeatureFlagEnabled(LOYALTY_DISABLE_LOYALTY_FEATURES)
    ? next({type: 'DISABLED', registrationState})
    : pair({type: 'LOADING', registrationState}, [
        makeWhileAliveEffect(
          publicLoyaltiesApi.subscribeToEvent(
            env.id,
            'onOlvaLoyaltyStatusChange',
            msgs.loyaltyStatusChanged.type,
          ),
          publicLoyaltiesApi.unsubscribeFromEvent(env.id, 'onOlvaLoyaltyStatusChange'),
        ),
        fetchBanner(env),
      ]);
};

export const update = makeUpdate<State, Msg, BannerEnv>({
  // New members get other banners, so these are requested again. If the status was unknown until now, the
  // banner was already requested for this customer.
  loyaltyStatusChanged: (state, _, env) => {
    const {registrationState} = getLoyaltiesStatus(env);
    if (registrationState === 'unknown' || registrationState === state.registrationState) return next(state);
    if (registrationState === 'notAuthorized')
      return pair({type: 'DISABLED', registrationState}, publicHttpApi.abort(env.id));
    const known = {...state, registrationState};
    return state.registrationState === 'unknown'
      ? next(known)
      : pair({...known, type: 'LOADING'}, fetchBanner(env));
  },

  requestPromoBanner: (state, _, env) =>
    state.type === 'DISABLED' ? next(state) : pair({...state, type: 'LOADING'}, fetchBanner(env)),

  receivePromoBanner: ({registrationState}, received) => {
    const answer = readAnswer(received);
    return next(
      answer.ok
        ? {type: 'READY', registrationState, bannerInfo: answer.success}
        : {type: 'ERROR', registrationState},
    );
  },

  delayedAccuralsBannerViewed: track('Viewed'),
  delayedAccuralsBannerClicked: track('Clicked'),
  universalAnnounceBannerViewed: track('Viewed'),
  universalAnnounceBannerClicked: track('Clicked'),
  pressLink: (state, _, env) => {
    const url = state.bannerInfo?.[env.flags.bannerType]?.link;
    return pair(state, url ? publicRootApi.openDeepLink({url}) : none());
  },
});
