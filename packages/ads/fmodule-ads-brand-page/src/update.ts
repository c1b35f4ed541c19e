import type {Effects, Env, Update} from '@lmco/core-runtime';
import {makeUpdate, makeWhileAliveEffect, next, none, pair} from '@lmco/core-runtime';
import {makeCopyPromoCodeEffects} from '@lmco/fmodule-ads-banners';
import {isWebPage} from '@lmco/fmodule-ads-web-view';
import {publicAuthApi} from '@lmco/smodule-auth';
import {makeOpenUrlInAppBrowserEffect} from '@lmco/smodule-browser';
import {readAnswer} from '@lmco/smodule-http';
import {handleGoBack, makeCloseScreenEffect} from '@lmco/smodule-navigation';
import {getCouponCopiedSource} from '@lmco/smodule-promo-code';
import {makeLoadAdsBrandPageEffect, trackBrandPageViewedEffect} from './effects';
import type {BrandPageFlags} from './ids';
import {EBrandPageScreens} from './ids';
import type {Msg} from './messages';
import {msgs} from './messages';
import type {State} from './state';
import {
  isBrandPageContentEmpty,
  isReady,
  makeEmptyState,
  makeFailureState,
  makeLoadingState,
  makeReadyState,
  makeRefreshingState,
} from './state';

type PageEnv = Env<BrandPageFlags>;

const load = ({id, flags}: PageEnv): Effects => makeLoadAdsBrandPageEffect(id, flags.brandPageId);

export const init = (env: PageEnv): Update<State> =>
  pair(makeLoadingState(env), [
    load(env),
    makeWhileAliveEffect(
      publicAuthApi.subscribe(env.id, msgs.authChanged.type),
      publicAuthApi.unsubscribe(env.id),
    ),
  ]);

export const update = makeUpdate<State, Msg, PageEnv>({
  RECEIVE_BRAND_PAGE: (state, answer) => {
    const page = readAnswer(answer);
    if (!page.ok) return next(makeFailureState(state, page.error));
    const {data} = page.success;
    return next(isBrandPageContentEmpty(data) ? makeEmptyState(state) : makeReadyState(state, data));
  },

  REFRESH: (state, _, env) => pair(makeRefreshingState(state), load(env)),

  BRAND_PAGE_VIEWED: (state, _, {flags: {brandPageId, storeId, retailerId, additionalAnalytic}}) =>
    pair(
      state,
      trackBrandPageViewedEffect({brandPageId, storeId, retailerId, ...Object(additionalAnalytic)}),
    ),

  AGREEMENT_LINK_PRESSED: state => {
    const url = isReady(state) ? state.data.brandPageData.agreementUrl : '';
    return pair(state, isWebPage(url) ? makeOpenUrlInAppBrowserEffect({url}) : none());
  },

  PROMOTION_PRESSED: (state, {promocode}) =>
    pair(
      state,
      makeCopyPromoCodeEffects({
        promoCode: promocode,
        couponCopiedSource: getCouponCopiedSource('ads_modal_brand_screen'),
      }),
    ),

  GO_BACK: handleGoBack,

  // The page shows what the customer has bought, so it closes when they sign out.
  authChanged: (state, isAuthorized) =>
    pair(state, isAuthorized ? none() : makeCloseScreenEffect(EBrandPageScreens.BRAND_PAGE)),
});
