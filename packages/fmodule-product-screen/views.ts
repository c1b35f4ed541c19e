export {AddToCartSection} from './src/blocks/add-to-cart-section';
export {DescriptionBlock} from './src/blocks/description-block';
export type {ProductContextValue} from './src/dish/product-context';
export {ProductContextProvider, useProductContext} from './src/dish/product-context';
export {useNavigateToProductScreen, useNavigateToRTEProductScreen} from './src/views/navigate';
export {ProductMultiScreen} from './src/views/product-multi-screen';
export {ProductScreen} from './src/views/product-screen';
