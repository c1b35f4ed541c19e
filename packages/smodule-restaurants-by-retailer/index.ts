export {getRestaurantOfRetailer, publicRestaurantsByRetailerApi, spawnRestaurants} from './src/api';
export {restaurantsInstanceId, restaurantsUniqId} from './src/ids';
export type {AskedRetailer, RetailerAnswer} from './src/messages';
export {EMsgType} from './src/messages';
export type {RetailerQuestion} from './src/state';
