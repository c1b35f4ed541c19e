import type {MessageOf} from '@lmco/core-runtime';
import {m} from '@lmco/core-runtime';
import type {HttpAnswer} from '@lmco/smodule-http';
import type {ClaimsPage} from '@lmco/utils-claims';

export const msgs = m.messages({
  /** The next page, or the one that has failed. */
  loadMore: m.payload('void'),
  pageReceived: m.payload<HttpAnswer<ClaimsPage>>(),
  /** Parcels went on while the customer was somewhere else. */
  refresh: m.payload('void'),
  refreshed: m.payload<HttpAnswer<ClaimsPage>>(),
  authChanged: m.payload<boolean>(),
});
export type Msg = MessageOf<typeof msgs>;
