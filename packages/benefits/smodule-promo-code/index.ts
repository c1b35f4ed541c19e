export {
  deprecatedPromoCodeApi,
  getAppliedPromoCodeFromEnv,
  getAppliedPromoCodeFromProvider,
  getCopiedPromoCodeFromEnv,
  getIsPromocodeApplied,
  getOfferedFromEnv,
  makeSharedPromoCode,
  publicPromoCodeApi,
  spawnPromoCodeModule,
} from './src/api';
export {isCodeRejected} from './src/errors';
export {PROMO_CODE_LINK, promoCode, promoCodeModuleInstanceId} from './src/ids';
export {readLinkedPromoCode} from './src/linked-code';
export type {PromotionDataDTO, PromotionDTO, PromotionsDTO} from './src/promotions';
export {
  CategoryDTOSchema,
  PromotionDataDTOSchema,
  PromotionDTOSchema,
  PromotionsDTOSchema,
  ValidateDTOSchema,
  VerticalDTOSchema,
} from './src/promotions';
export {DiscountType, getCouponCopiedSource, getIsAdsMarkerSensitive} from './src/sources';
export type {PromoCodeResult} from './src/state';
