export type {ModalContainerProps} from './src/views/modal-container';
export {ModalContainer} from './src/views/modal-container';
export type {ProductsCarouselProps} from './src/views/products-carousel';
export {ProductsCarousel} from './src/views/products-carousel';
export type {RecommendationsBlockProps} from './src/views/recommendations-block';
export {RecommendationsBlock} from './src/views/recommendations-block';
export {RecommendationsHeader} from './src/views/recommendations-header';
export {RetailerProductModal, RetailerProductModalConnected} from './src/views/retailer-product-modal';
export {SearchInput} from './src/views/search-input';
