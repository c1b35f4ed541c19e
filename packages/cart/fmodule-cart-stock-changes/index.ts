export {stockChangesModalPublicApi} from '@lmco/smodule-extended-cart';
export {CART_STOCK_CHANGES_SCREEN} from './src/ids';
export {isAnyItemWithInsufficientStock} from './src/items';
