import type {MessageOf, Result} from '@lmco/core-runtime';
import {m} from '@lmco/core-runtime';
import type {HttpAnswer} from '@lmco/smodule-http';
import type {InternetStatus} from '@lmco/smodule-net-info';
import type {StoresAnswer} from '@lmco/smodule-stores';

export const msgs = m.messages({
  storesLoaded: m.payload<HttpAnswer<StoresAnswer>>(),
  goBackPressed: m.payload('void'),
  showMoreStoresPressed: m.payload('void'),
  selectStorePressed: m.payload<{readonly serverId: number}>(),
  /** The customer is old enough for this store. */
  ageConfirmed: m.payload<{readonly extra: number}>(),
  ageDeclined: m.payload<{readonly extra: number}>(),
  storeSelected: m.payload<Result<unknown, unknown>>(),
  reloadPressed: m.payload('void'),
  selectStorePressedFinish: m.payload('void'),
  /** The shelves have changed. They contain the names of the kinds of stores. */
  shelvesUpdated: m.payload('void'),
  internetChanged: m.payload<InternetStatus>(),
});
export type Msg = MessageOf<typeof msgs>;
