export {giftAnalyticsEffects} from './src/analytics';
export {GiftFromOrderAmount, makeSharedGiftFromOrderAmount} from './src/api';
export type {GiftPlace} from './src/gift-product';
export {toGiftProduct} from './src/gift-product';
export {GIFT_PRODUCT_SCREEN} from './src/ids';
export {GIFT_ITEM_HEIGHT} from './src/measures';
export {openOrderedProduct} from './src/open-ordered-product';
export {getMissingAmountText} from './src/state';
