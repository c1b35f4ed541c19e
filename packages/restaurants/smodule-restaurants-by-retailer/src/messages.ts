import type {Invoker, MessageOf} from '@lmco/core-runtime';
import {m} from '@lmco/core-runtime';
import type {HttpAnswer} from '@lmco/smodule-http';
import type {RestaurantDTO} from '@lmco/utils-restaurants';
import type {RetailerQuestion} from './state';

/** Callers with an `invoker` also get the response. */
export type AskedRetailer = RetailerQuestion & {readonly invoker?: Invoker<RetailerAnswer> | undefined};

export type RetailerAnswer = HttpAnswer<{readonly restaurants: readonly RestaurantDTO[]}, AskedRetailer>;

export const msgs = m.messages({
  FETCH_RESTAURANTS_BY_RETAILER_ID: m.payload<AskedRetailer>(),
  FETCH_RESTAURANTS_BY_RETAILER_ID_COMPLETE: m.payload<RetailerAnswer>(),
});
export type Msg = MessageOf<typeof msgs>;

export const EMsgType = {
  FETCH_RESTAURANTS_BY_RETAILER_ID: msgs.FETCH_RESTAURANTS_BY_RETAILER_ID.type,
  FETCH_RESTAURANTS_BY_RETAILER_ID_COMPLETE: msgs.FETCH_RESTAURANTS_BY_RETAILER_ID_COMPLETE.type,
} as const;
