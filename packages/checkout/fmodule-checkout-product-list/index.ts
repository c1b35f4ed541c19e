export {CHECKOUT_PRODUCT_LIST, definitionId} from './src/ids';
