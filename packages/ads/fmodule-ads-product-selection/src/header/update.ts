import type {Effects, Env, Update} from '@lmco/core-runtime';
import {makeUpdate, makeWhileAliveEffect, next, none, pair} from '@lmco/core-runtime';
import {publicAdsOrdApi} from '@lmco/fmodule-ads';
import type {OrdInfo} from '@lmco/fmodule-ads-banners';
import {makeCopyPromoCodeEffects} from '@lmco/fmodule-ads-banners';
import {isWebPage} from '@lmco/fmodule-ads-web-view';
import {publicAnalyticsApi} from '@lmco/smodule-analytics';
import {makeOpenUrlInAppBrowserEffect} from '@lmco/smodule-browser';
import {Paths, publicHttpApi, readAnswer} from '@lmco/smodule-http';
import {
  getCouponCopiedSource,
  getIsAdsMarkerSensitive,
  getIsPromocodeApplied,
  publicPromoCodeApi,
} from '@lmco/smodule-promo-code';
import type {ProductSelectionFlags} from '../ids';
import type {HeaderMsg} from '../messages';
import {adsProductSelectionMsgs as msgs} from '../messages';
import type {Metadata} from '../server';
import {AdsProductSelectionMetadataResponseSchema} from '../server';
import {getSourceAnalytics} from '../source';
import type {HeaderState} from './state';
import {ERROR, LOADING} from './state';

type SelectionEnv = Env<ProductSelectionFlags>;

const makeLoadAdsProductSelectionMetadataEffect = ({id, flags}: SelectionEnv): Effects =>
  publicHttpApi.get({
    path: Paths.productSelection.ProductSelectionMetadata(flags.productSelectionId),
    schema: AdsProductSelectionMetadataResponseSchema,
    replacesPrevious: true,
    invoker: {moduleId: id, resultMsg: msgs.recieveMetadata.type},
  });

const track = (eventName: string, env: SelectionEnv): Effects =>
  publicAnalyticsApi.trackEvent({eventName, eventData: getSourceAnalytics(env.flags)});

export const getOrdInfo = (metadata: Metadata): OrdInfo => {
  const isSensitive = getIsAdsMarkerSensitive(metadata.creativeAttribute);
  return {
    link: '',
    ordCreativeMarker: metadata.ordCreativeMarker ?? '',
    ordClientName: metadata.ordClientName ?? '',
    isSensitive,
    markerVariant: isSensitive ? 'sensitive' : 'normal',
    ordDescription: metadata.ordDescription,
    ordDescriptionLink: metadata.ordDescriptionLink,
    ageRestriction: metadata.ageRestriction ?? undefined,
  };
};

export const productSelectionHeaderInit = (env: SelectionEnv): Update<HeaderState> =>
  pair(LOADING, [
    makeLoadAdsProductSelectionMetadataEffect(env),
    makeWhileAliveEffect(
      publicPromoCodeApi.subscribe({
        moduleId: env.id,
        resultMsg: msgs.checkIsPromocodeAppied.type,
        promoCodeType: 'copied',
      }),
      publicPromoCodeApi.unsubscribe({moduleId: env.id}),
    ),
  ]);

/** The header above the products. If it fails to load, the products are shown without it. */
export const productSelectionHeaderUpdate = makeUpdate<HeaderState, HeaderMsg, SelectionEnv>({
  recieveMetadata: (state, answer, env) => {
    const page = readAnswer(answer);
    if (!page.ok) return next(state.type === 'READY' ? state : ERROR);
    const {data: metadata} = page.success;
    const isPromocodeApplied = getIsPromocodeApplied(env, metadata.promocode);
    return next({type: 'READY', data: {metadata, isPromocodeApplied}});
  },

  metadataRefresh: (state, _, env) =>
    pair(state.type === 'READY' ? state : LOADING, makeLoadAdsProductSelectionMetadataEffect(env)),

  promotionPressed: (state, _, env) => {
    const promoCode = state.data.metadata?.promocode;
    if (!promoCode) return next(state);
    return pair(state, [
      track('Ads Collection Promocode Button Clicked', env),
      makeCopyPromoCodeEffects({
        promoCode,
        couponCopiedSource: getCouponCopiedSource('ads_product_selection'),
      }),
    ]);
  },

  checkIsPromocodeAppied: (state, _, env) => {
    if (state.type !== 'READY') return next(state);
    const isPromocodeApplied = getIsPromocodeApplied(env, state.data.metadata.promocode);
    return next(
      isPromocodeApplied === state.data.isPromocodeApplied
        ? state
        : {...state, data: {...state.data, isPromocodeApplied}},
    );
  },

  agreementLinkPressed: (state, _, env) => {
    const url = state.data.metadata?.termsUrl ?? '';
    return pair(state, [
      track('Ads Collection Terms Clicked', env),
      isWebPage(url) ? makeOpenUrlInAppBrowserEffect({url}) : none(),
    ]);
  },

  adsMarkerPress: (state, _, env) =>
    pair(
      state,
      state.data.metadata?.ordCreativeMarker
        ? publicAdsOrdApi.openOrdBottomSheet(env.id, getOrdInfo(state.data.metadata))
        : none(),
    ),
});
