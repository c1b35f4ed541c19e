export {RestaurantRating} from './src/views/restaurant-rating';
