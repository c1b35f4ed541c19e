import type {Effects} from '@lmco/core-runtime';
import {restaurantsByRetailer} from './ids';
import type {AskedRetailer} from './messages';
import {msgs} from './messages';

export const publicRestaurantsByRetailerApi = {
  fetchRestaurant: (asked: AskedRetailer): Effects => [
    restaurantsByRetailer.start(),
    restaurantsByRetailer.send(msgs.FETCH_RESTAURANTS_BY_RETAILER_ID(asked)),
  ],
};

export const spawnRestaurants = restaurantsByRetailer.spawn;
