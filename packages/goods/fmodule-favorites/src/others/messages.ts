import type {MessageOf} from '@lmco/core-runtime';
import {m} from '@lmco/core-runtime';

/** What the page with other shops' offers hears. Shops go by the ids of their stores. */
export const otherRetailersMsgs = m.messages({
  FETCH_DATA: m.payload('void'),
  OPEN_PRODUCT: m.payload('void'),
  OPEN_RETAILER: m.payload<number>(),
  ADD_ONE_TO_CART: m.payload<number>(),
  REMOVE_ONE_FROM_CART: m.payload<number>(),
});
export type OtherRetailersMsg = MessageOf<typeof otherRetailersMsgs>;
