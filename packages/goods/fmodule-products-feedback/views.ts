export {ProductsFeedbackCarousel} from './src/views/products-feedback-carousel';
