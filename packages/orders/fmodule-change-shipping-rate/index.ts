export {openChangeShippingRate} from './src/effects';
export {CHANGE_SHIPPING_RATE_STACK} from './src/ids';
export {ChangeShippingRateModule} from './src/module';
export {hasPromotions} from './src/promotions';
export type {SavedSlot} from './src/state';
