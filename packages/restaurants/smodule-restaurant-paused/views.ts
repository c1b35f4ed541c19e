export {RestaurantPausedContent} from './src/views/content';
export {RestaurantPausedModal, RestaurantPausedModalDeprecated} from './src/views/screens';
