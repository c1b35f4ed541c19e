export type {Flags} from './src/ids';
export {PRODUCT_CARD_BNPL_OFFER_DETAILS_SCREEN} from './src/ids';
