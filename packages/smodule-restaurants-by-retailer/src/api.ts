/*
 * Asks for a retailer's restaurant by message, and reads the answer from the module's state.
 */
import type {Effects, StateSource} from '@lmco/core-runtime';
import type {Restaurant} from '@lmco/utils-restaurants';
import {restaurantsByRetailer} from './ids';
import type {AskedRetailer} from './messages';
import {msgs} from './messages';
import type {RetailerQuestion} from './state';
import {keyOf} from './state';

/**
 * The list starts the module first and then sends it the question.
 */
export const publicRestaurantsByRetailerApi = {
  fetchRestaurant: (asked: AskedRetailer): Effects => [
    restaurantsByRetailer.start(),
    restaurantsByRetailer.send(msgs.FETCH_RESTAURANTS_BY_RETAILER_ID(asked)),
  ],
};

/** What the last answer said; nothing before the first one. */
export const getRestaurantOfRetailer = (
  from: StateSource,
  question: RetailerQuestion,
): Restaurant | null | undefined => {
  // `undefined` stands for no module state, no entry under this key, or an entry that isn't ready;
  // `null` can come from a ready one only.
  const entry = restaurantsByRetailer.read(from)?.data.retailerIdRestaurants[keyOf(question)];
  return entry?.state === 'ready' ? entry.restaurant : undefined;
};

export const spawnRestaurants = restaurantsByRetailer.spawn;
