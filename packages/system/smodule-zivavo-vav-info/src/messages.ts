import type {MessageOf} from '@lmco/core-runtime';
import {m} from '@lmco/core-runtime';

export const msgs = m.messages({
  /** An image didn't load from its own URL. */
  updateCounter: m.payload<{readonly url: string}>(),
});
export type Msg = MessageOf<typeof msgs>;
