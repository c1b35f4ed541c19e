import type {MessageOf} from '@lmco/core-runtime';
import {m} from '@lmco/core-runtime';

export const msgs = m.messages({
  close: m.payload('void'),
  /** A link inside the page was pressed. */
  interceptPress: m.payload<{readonly url: string}>(),
});
export type Msg = MessageOf<typeof msgs>;
