export {AdditionalOrderComponent} from './src/views/additional-order-card';
export {OrderRecommendationCarousel} from './src/views/recommendation-carousel';
