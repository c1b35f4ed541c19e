import type {Invoker, MessageOf} from '@lmco/core-runtime';
import {m} from '@lmco/core-runtime';
import type {HttpAnswer} from '@lmco/smodule-http';
import type {RestaurantDTO} from '@lmco/utils-restaurants';
import type {RetailerQuery} from './state';

/** Callers with an `invoker` also get the response. */
export type RetailerRequest = RetailerQuery & {readonly invoker?: Invoker<RetailerAnswer> | undefined};

export type RetailerAnswer = HttpAnswer<{readonly restaurants: readonly RestaurantDTO[]}, RetailerRequest>;

export const msgs = m.messages({
  FETCH_RESTAURANTS_BY_RETAILER_ID: m.payload<RetailerRequest>(),
  FETCH_RESTAURANTS_BY_RETAILER_ID_COMPLETE: m.payload<RetailerAnswer>(),
});
export type Msg = MessageOf<typeof msgs>;

export const EMsgType = {
  FETCH_RESTAURANTS_BY_RETAILER_ID: msgs.FETCH_RESTAURANTS_BY_RETAILER_ID.type,
  FETCH_RESTAURANTS_BY_RETAILER_ID_COMPLETE: msgs.FETCH_RESTAURANTS_BY_RETAILER_ID_COMPLETE.type,
} as const;
