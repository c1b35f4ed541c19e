import {makeAdsBannerClickedEffects, makeCopyPromoCodeEffects} from './src/clicks';
import {trackAdsBannerViewedEffect} from './src/events';
import {makeVendoTrackEffect} from './src/track';

export {makeAdsBannerClickedEffects, makeCopyPromoCodeEffects, makeOpenTargetEffects} from './src/clicks';
export {EAdsBannerClickUrlType, ECreativeAttribute} from './src/codes';
export type {
  AdsBannerData,
  AdsOffer,
  Creative,
} from './src/creatives';
export {
  AdsBannerDataSchema,
  ModelsComplimentaryShelfDataSchema,
  ModelsMobileBottomSheetShelfResponseSchema,
  ModelsMobileClickOutNativeShelfResponseSchema,
  ModelsMobileComplimentaryShelfResponseSchema,
  ModelsMobilePromoBlockResponseSchema,
  ModelsMobileShelfResponseSchema,
} from './src/creatives';
export {
  trackAdsBannerClickedEffect,
  trackAdsBannerInfoClickedEffect,
  trackAdsBannerViewedEffect,
  trackAdsPlacementViewedEffect,
} from './src/events';
export {makeGoodsSeenEffect} from './src/goods-seen';
export {
  ADS_ONBOARDING_ANALYTICS_SOURCE,
  makeStoriesAnalyticsParams,
  trackOnboardingBannerEffect,
} from './src/onboarding';
export type {OrdInfo} from './src/ord-info';
export {makeVendoTrackEffect} from './src/track';

/** Effects for every module that shows ads. */
export const publicAdsBannersApi = {
  makeVendoTrackEffect,
  makeAdsBannerClickedEffects,
  makeCopyPromoCodeEffects,
  trackAdsBannerViewedEffect,
};
