import type {MessageOf} from '@lmco/core-runtime';
import {m} from '@lmco/core-runtime';
import type {HttpAnswer} from '@lmco/smodule-http';
import type {ClaimsPage} from './server';

export const msgs = m.messages({
  /** The next page, or the one that has failed. */
  loadMore: m.payload('void'),
  pageReceived: m.payload<HttpAnswer<ClaimsPage>>(),
});
export type Msg = MessageOf<typeof msgs>;
