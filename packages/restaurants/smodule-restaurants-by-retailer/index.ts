export {publicRestaurantsByRetailerApi, spawnRestaurants} from './src/api';
export {restaurantsInstanceId, restaurantsUniqId} from './src/ids';
export type {RetailerAnswer} from './src/messages';
export {EMsgType} from './src/messages';
