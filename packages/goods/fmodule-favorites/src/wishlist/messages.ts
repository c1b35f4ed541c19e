import type {Effects, MessageOf} from '@lmco/core-runtime';
import {m} from '@lmco/core-runtime';
import type {Product} from '@lmco/smodule-products';

export const msgs = m.messages({
  OPEN_PRODUCT: m.payload<Product>(),
  /** Goes on with what the age was asked for. */
  OPEN_PRODUCT_CHECK_ADULT_COMPLETED: m.payload<{readonly extra: Effects}>(),
  OPEN_SIMILAR: m.payload<Product>(),
  OPEN_OTHER_STORES: m.payload<Product>(),
  /** Something else is to be found: a wish of one's own, or a present. */
  ADD_ITEM: m.payload('void'),
  /** Gives the list's link away. */
  SHARE: m.payload<string>(),
  LOGIN: m.payload('void'),
  CHOOSE_ADDRESS: m.payload('void'),
  /** Nobody delivers to this one. */
  CHANGE_ADDRESS: m.payload('void'),
  /** The order goes to another place now. */
  PLACE_CHANGED: m.payload('void'),
  GO_BACK: m.payload('void'),
});
export type Msg = MessageOf<typeof msgs>;
