import type {MessageOf} from '@lmco/core-runtime';
import {m} from '@lmco/core-runtime';

export const msgs = m.messages({
  /** A picture didn't load from its own address. */
  updateCounter: m.payload<{readonly url: string}>(),
});
export type Msg = MessageOf<typeof msgs>;
