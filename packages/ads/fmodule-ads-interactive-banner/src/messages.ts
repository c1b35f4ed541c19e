import type {MessageOf} from '@lmco/core-runtime';
import {m} from '@lmco/core-runtime';

export const msgs = m.messages({
  /** The customer has begun to open it. */
  BANNER_INTERACTED: m.payload('void'),
  /** It is open. */
  BANNER_CRACKED: m.payload('void'),
});
export type Msg = MessageOf<typeof msgs>;
