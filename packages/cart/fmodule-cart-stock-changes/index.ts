export {stockChangesModalPublicApi} from '@lmco/smodule-extended-cart';
export {CART_STOCK_CHANGES_SCREEN} from './src/ids';
export type {ChangedItem} from './src/items';
export {isAnyItemWithInsufficientStock} from './src/items';
