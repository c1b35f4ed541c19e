export {AdditionalOrderComponent} from './src/views/additional-order-card';
export {
  AdditionalOrderRecommendationCarouselV2,
  OrderRecommendationCarousel,
} from './src/views/recommendation-carousel';
