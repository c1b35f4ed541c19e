import type {MessageOf} from '@lmco/core-runtime';
import {m} from '@lmco/core-runtime';
import type {HttpAnswer} from '@lmco/smodule-http';
import type {ClaimsPage} from '@lmco/utils-claims';

export const msgs = m.messages({
  /** Loads the next page, or retries the one that has failed. */
  loadMore: m.payload('void'),
  pageReceived: m.payload<HttpAnswer<ClaimsPage>>(),
  /** Reloads the list, because claims may have changed while the customer was on another page. */
  refresh: m.payload('void'),
  refreshed: m.payload<HttpAnswer<ClaimsPage>>(),
  authChanged: m.payload<boolean>(),
});
export type Msg = MessageOf<typeof msgs>;
