import type {MessageOf} from '@lmco/core-runtime';
import {m} from '@lmco/core-runtime';

export const msgs = m.messages({
  /** The customer has started the gesture. */
  BANNER_INTERACTED: m.payload('void'),
  /** The banner is open. */
  BANNER_CRACKED: m.payload('void'),
});
export type Msg = MessageOf<typeof msgs>;
