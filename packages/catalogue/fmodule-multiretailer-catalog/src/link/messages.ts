import type {MessageOf} from '@lmco/core-runtime';
import {m} from '@lmco/core-runtime';

/** The payloads are ignored: all data is read from the state. */
export const msgs = m.messages({
  CurrentOrderUpdated: m.payload<unknown>(),
  CartServiceUpdated: m.payload<unknown>(),
  TaxonsUpdated: m.payload<unknown>(),
  /** The customer has confirmed or declined. */
  AdultUpdated: m.payload<unknown>(),
});
export type Msg = MessageOf<typeof msgs>;
