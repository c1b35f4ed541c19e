import type {MessageOf} from '@lmco/core-runtime';
import {m} from '@lmco/core-runtime';

// Awaits its feature: fmodule-product-feedback itself, whose other messages join these.
export const msgs = m.messages({
  /** The button that puts the reviewed product into the cart. */
  onAddPress: m.payload('void'),
  onPlusPress: m.payload('void'),
  onMinusPress: m.payload('void'),
  /** The product goes into an order that is placed already. */
  onPlusPressAdditionalOrder: m.payload('void'),
});
export type Msg = MessageOf<typeof msgs>;
