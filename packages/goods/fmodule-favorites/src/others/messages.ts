import type {MessageOf} from '@lmco/core-runtime';
import {m} from '@lmco/core-runtime';

/** Messages of the screen with offers of other stores. Stores are identified by id. */
export const otherRetailersMsgs = m.messages({
  FETCH_DATA: m.payload('void'),
  OPEN_PRODUCT: m.payload('void'),
  OPEN_RETAILER: m.payload<number>(),
  ADD_ONE_TO_CART: m.payload<number>(),
  REMOVE_ONE_FROM_CART: m.payload<number>(),
});
export type OtherRetailersMsg = MessageOf<typeof otherRetailersMsgs>;
