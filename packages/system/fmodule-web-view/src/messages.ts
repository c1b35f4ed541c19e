import type {MessageOf} from '@lmco/core-runtime';
import {m} from '@lmco/core-runtime';

export const msgs = m.messages({
  reload: m.payload('void'),
  /** Without a `code`, the page has loaded. */
  loadEnded: m.payload<{readonly code?: number | undefined; readonly url?: string | undefined}>(),
});
export type Msg = MessageOf<typeof msgs>;
