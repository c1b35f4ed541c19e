import type {Effects, MessageOf} from '@lmco/core-runtime';
import {m} from '@lmco/core-runtime';
import type {Product} from '@lmco/smodule-products';

export const msgs = m.messages({
  OPEN_PRODUCT: m.payload<Product>(),
  /** Runs the effects that waited for the age check. */
  OPEN_PRODUCT_CHECK_ADULT_COMPLETED: m.payload<{readonly extra: Effects}>(),
  OPEN_SIMILAR: m.payload<Product>(),
  OPEN_OTHER_STORES: m.payload<Product>(),
  /** Opens the search, to find another product for the wishlist or as a present. */
  ADD_ITEM: m.payload('void'),
  /** Shares the given link to the list. */
  SHARE: m.payload<string>(),
  LOGIN: m.payload('void'),
  CHOOSE_ADDRESS: m.payload('void'),
  /** Opens the addresses, because no store nearby delivers these products to the current one. */
  CHANGE_ADDRESS: m.payload('void'),
  ADDRESS_CHANGED: m.payload('void'),
  GO_BACK: m.payload('void'),
});
export type Msg = MessageOf<typeof msgs>;
