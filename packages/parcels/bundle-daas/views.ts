export {DraftItemCard, DraftItemSection} from './src/checkout/views/draft-item-section';
export {Footer} from './src/checkout/views/footer';
export {PaymentSection} from './src/checkout/views/payment-section';
export {PointSection} from './src/checkout/views/point-section';
export {PriceChangeBottomSheet} from './src/checkout/views/price-change-bottom-sheet';
export {Progress} from './src/checkout/views/progress';
export {SlotSection} from './src/checkout/views/slot-section';
