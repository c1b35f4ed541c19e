import type {MessageOf} from '@lmco/core-runtime';
import {m} from '@lmco/core-runtime';

/** Whatever they carry is read from the state. */
export const msgs = m.messages({
  CurrentOrderUpdated: m.payload<unknown>(),
  CartServiceUpdated: m.payload<unknown>(),
  TaxonsUpdated: m.payload<unknown>(),
  /** The customer has answered, either way. */
  AdultUpdated: m.payload<unknown>(),
});
export type Msg = MessageOf<typeof msgs>;
