export {cartEffectMsgs} from './src/effects';
export type {Flags} from './src/ids';
export {RETAILER_PRODUCT_MODAL_SCREEN} from './src/ids';
