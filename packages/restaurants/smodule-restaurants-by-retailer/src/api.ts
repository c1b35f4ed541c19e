import type {Effects} from '@lmco/core-runtime';
import {restaurantsByRetailer} from './ids';
import type {RetailerRequest} from './messages';
import {msgs} from './messages';

export const publicRestaurantsByRetailerApi = {
  fetchRestaurant: (request: RetailerRequest): Effects => [
    restaurantsByRetailer.start(),
    restaurantsByRetailer.send(msgs.FETCH_RESTAURANTS_BY_RETAILER_ID(request)),
  ],
};

export const spawnRestaurants = restaurantsByRetailer.spawn;
