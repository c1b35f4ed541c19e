export type {HorizontalProductCardProps} from './src/views/horizontal-product-card';
export {HorizontalProductCardWithPreReplacements} from './src/views/horizontal-product-card';
export {ProductCountShield} from './src/views/product-count-shield';
