export {makeSpawnOnScreenChangeEffect, publicPromoCodeInfoApiNew} from './src/api';
export {IOS_CHECKOUT_DOUBLE_MODAL_OPTIONS, PROMO_CODE_INFO_SCREENS} from './src/ids';
export type {PromotionEnd, PromotionLogo} from './src/presentation';
export {MAX_CALCULATED_DAYS, selectPromotionEndsAt, selectPromotionLogo} from './src/presentation';
