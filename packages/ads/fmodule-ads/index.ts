export {
  makeAdsBannerClickedEffects as makeCreativeClickedEffects,
  makeCopyPromoCodeEffects,
  makeGoodsSeenEffect,
  makeVendoTrackEffect,
} from '@lmco/fmodule-ads-banners';
export {publicAdsModuleApi, startHeroBanner} from './src/api';
export {makeCloseModalEffects} from './src/close-slides';
export {convertOnboardingItem} from './src/convert';
export type {AdditionalOrderParams, AdsFlags, AdsLoaded} from './src/flags';
export {ADS_STORIES_MODAL, moduleId} from './src/ids';
export type {OnboardingItem} from './src/items';
export {adsBannerActions, readAdsVideo} from './src/list-actions';
export {publicAdsOrdApi} from './src/ord';
export {ADS_ORD_BOTTOM_SHEET} from './src/ord-sheet/ids';
export {toPlacedOrder} from './src/placed-order';
export {getOnboardingSlides} from './src/read-slides';
export {publicAdsBottomSheetApi} from './src/sheet/api';
export type {SheetFlags, SheetPlacement} from './src/sheet/ids';
export {getSuggestPlacement} from './src/shelf/suggest';
