import {makeAdsBannerClickedEffects, makeCopyPromoCodeEffects} from './src/clicks';
import {trackAdsBannerViewedEffect} from './src/events';
import {makeVendoTrackEffect} from './src/track';

export type {PressedCreative} from './src/clicks';
export {makeAdsBannerClickedEffects, makeCopyPromoCodeEffects, makeFollowEffects} from './src/clicks';
export {EAdsBannerClickUrlType, ECreativeAttribute} from './src/codes';
export type {
  AdsBannerData,
  AdsOffer,
  Creative,
  PromoBlockCreative,
  ShelfCreative,
} from './src/creatives';
export {
  AdsBannerDataSchema,
  ModelsComplimentaryShelfDataSchema,
  ModelsMobileBottomSheetShelfResponseSchema,
  ModelsMobileClickOutNativeShelfResponseSchema,
  ModelsMobileComplimentaryShelfResponseSchema,
  ModelsMobilePromoBlockResponseSchema,
  ModelsMobileShelfResponseSchema,
  OfferSchema,
} from './src/creatives';
export type {BannerEvent} from './src/events';
export {
  trackAdsBannerClickedEffect,
  trackAdsBannerInfoClickedEffect,
  trackAdsBannerViewedEffect,
  trackAdsPlacementViewedEffect,
} from './src/events';
export {makeGoodsSeenEffect} from './src/goods-seen';
export type {SlideEvent} from './src/onboarding';
export {
  ADS_ONBOARDING_ANALYTICS_SOURCE,
  makeStoriesAnalyticsParams,
  trackOnboardingBannerEffect,
} from './src/onboarding';
export type {OrdInfo} from './src/ord-info';
export {makeVendoTrackEffect} from './src/track';

/** What a press on an advertisement does, for every feature that shows one. */
export const publicAdsBannersApi = {
  makeVendoTrackEffect,
  makeAdsBannerClickedEffects,
  makeCopyPromoCodeEffects,
  trackAdsBannerViewedEffect,
};
