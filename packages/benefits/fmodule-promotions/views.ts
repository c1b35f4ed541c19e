export {PromotionsCarousel} from './src/views/promotions-carousel';
export {PromotionsShelf} from './src/views/promotions-shelf';
