import type {Effects, Env, Update} from '@lmco/core-runtime';
import {makeUpdate, makeWhileAliveEffect, next, none, pair} from '@lmco/core-runtime';
import {FeatureFlagServiceInstance, LOYALTY_DISABLE_LOYALTY_FEATURES} from '@lmco/smodule-feature-flags';
import {Paths, publicHttpApi, readAnswer} from '@lmco/smodule-http';
import {publicLoyaltiesApi} from '@lmco/smodule-loyalties';
import {publicRootApi} from '@lmco/smodule-root';
import type {Flags, Msg, State} from './ids';
import {msgs} from './ids';
import {PromoBannersHttpSchema} from './server';

type BannerEnv = Env<Flags>;

const fetchBanner = ({id, flags: {bannerType, shipmentNumber, storeId}}: BannerEnv): Effects =>
  publicHttpApi.get({
    path: Paths.loyalties.OlvaLoyaltiesPromoBanners({
      type: bannerType,
      ...(shipmentNumber !== undefined && {shipmentNumber}),
      ...(storeId !== undefined && {storeId: String(storeId)}),
    }),
    schema: PromoBannersHttpSchema,
    requestId: id,
    replaces: true,
    invoker: {moduleId: id, resultMsg: msgs.receivePromoBanner.type},
  });

export const init = (env: BannerEnv): Update<State> =>
  !env.isAuthorized || FeatureFlagServiceInstance.getIsFeatureFlagEnabled(LOYALTY_DISABLE_LOYALTY_FEATURES)
    ? next({type: 'DISABLED'})
    : pair({type: 'LOADING'}, [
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

export const update = makeUpdate<State, Msg, BannerEnv>({
  // New members are told other things.
  loyaltyStatusChanged: (state, _, env) => pair({...state, type: 'LOADING'}, fetchBanner(env)),

  receivePromoBanner: (_, received) => {
    const answer = readAnswer(received);
    return next(answer.ok ? {type: 'READY', bannerInfo: answer.success} : {type: 'ERROR'});
  },

  pressLink: (state, _, {flags}) => {
    const url = state.bannerInfo?.[flags.bannerType]?.link;
    return pair(state, url ? publicRootApi.openDeepLink({url}) : none());
  },
});
