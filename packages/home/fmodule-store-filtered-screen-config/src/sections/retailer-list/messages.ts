import type {MessageOf, Result} from '@lmco/core-runtime';
import {m} from '@lmco/core-runtime';
import type {PresentedStore} from '@lmco/fmodule-store-filtered-screen';
import type {HttpAnswer} from '@lmco/smodule-http';
import type {FetchParams} from './request';
import type {RetailerListPage} from './server';

export type ReloadParams = Omit<FetchParams, 'pageToken'> & {
  readonly instIdJobsCarousel?: string | undefined;
};

export const msgs = m.messages({
  recieveRetailerListData: m.payload<HttpAnswer<RetailerListPage>>(),
  loadMore: m.payload('void'),
  retryNextPage: m.payload('void'),
  trackShopRender: m.payload<{readonly store: PresentedStore; readonly index: number}>(),
  refresh: m.payload('void'),
  renew: m.payload('void'),
  selectStoreWithAdultCheck: m.payload<PresentedStore>(),
  selectStore: m.payload<{readonly extra: PresentedStore}>(),
  selectStoreFiished: m.payload<Result<unknown, unknown>>(),
  storeClickProcessingFinish: m.payload<unknown>(),
  restart: m.payload('void'),
  reloadWithNewParams: m.payload<ReloadParams>(),
});
export type Msg = MessageOf<typeof msgs>;
