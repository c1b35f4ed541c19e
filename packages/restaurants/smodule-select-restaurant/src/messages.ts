import type {MessageOf} from '@lmco/core-runtime';
import {m} from '@lmco/core-runtime';
import type {StoreSelection} from '@lmco/smodule-chosen-store';
import type {HttpAnswer} from '@lmco/smodule-http';
import type {AvailabilityAnswer} from '@lmco/smodule-restaurants-availability';
import type {RetailerAnswer} from '@lmco/smodule-restaurants-by-retailer';
import type {RestaurantDTO} from '@lmco/utils-restaurants';
import type {RetailerRequest, SelectRequest} from './state';

/** Contains the ID of the requested restaurant. */
export type RestaurantAnswer = HttpAnswer<{readonly restaurant: RestaurantDTO}, string>;

export const msgs = m.messages({
  SELECT_RESTAURANT: m.payload<SelectRequest>(),
  SELECT_RETAILER: m.payload<RetailerRequest>(),
  FETCH_RESTAURANT_COMPLETE: m.payload<RestaurantAnswer>(),
  FETCH_RESTAURANTS_BY_RETAILER_ID_COMPLETE: m.payload<RetailerAnswer>(),
  FETCH_RESTAURANTS_AVAILABILITY_COMPLETE: m.payload<AvailabilityAnswer>(),
  CHOSEN_STORE_SELECT_COMPLETE: m.payload<StoreSelection>(),
});
export type Msg = MessageOf<typeof msgs>;

export const makeSelectRestaurantMsg = msgs.SELECT_RESTAURANT;
