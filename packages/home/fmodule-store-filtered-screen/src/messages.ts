import type {AppStateChange} from '@lmco/core-device';
import type {MessageOf, Result, SpawnAnswer} from '@lmco/core-runtime';
import {m} from '@lmco/core-runtime';
import type * as z from '@lmco/core-schema';
import type {ShipAddress} from '@lmco/core-utils';
import type {HttpAnswer} from '@lmco/smodule-http';
import type {InternetStatus} from '@lmco/smodule-net-info';
import type {CategoryChange} from './categories';
import type {PresentedStore} from './presentation';
import type {StoreFiltersHttpSchema, StoreRatings, StoresPage} from './server';

export type FilterChange = {
  readonly filter: string;
  readonly value: string;
  readonly enabling: boolean;
  /** Highlights the chip without reloading the list. */
  readonly isMarkOnly?: boolean;
};

/** The chips that are visible, with their keys. */
export type SeenChips = readonly {readonly key: string; readonly title: string}[];

export const msgs = m.messages({
  CHANGE_CATEGORIES: m.payload<CategoryChange>(),
  CHANGE_FILTER_STATE: m.payload<FilterChange>(),
  CHANGE_SHIPMENT_FILTER_STATE: m.payload<FilterChange>(),
  RESET_ALL_FILTERS: m.payload('void'),
  RESTART: m.payload('void'),
  REFRESH: m.payload('void'),
  renew: m.payload('void'),
  LOAD_MORE: m.payload<{readonly force?: boolean}>(),
  RELOAD_ON_ERROR: m.payload('void'),
  RECEIVE_STORES: m.payload<HttpAnswer<StoresPage>>(),
  RECEIVE_FILTERS: m.payload<HttpAnswer<z.infer<typeof StoreFiltersHttpSchema.shape>>>(),
  RECEIVE_RATING: m.payload<HttpAnswer<StoreRatings>>(),
  SELECT_STORE_WITH_ADULT_CHECK: m.payload<PresentedStore>(),
  SELECT_STORE: m.payload<{readonly extra: PresentedStore}>(),
  AGE_DECLINED: m.payload<unknown>(),
  STORE_SELECTED: m.payload<Result<unknown, unknown>>(),
  TRACK_SHOP_RENDER: m.payload<{readonly store: PresentedStore; readonly index: number}>(),
  NAVIGATION_GO_BACK: m.payload('void'),
  NAVIGATION_TO_MULTIRETAILER_SEARCH: m.payload('void'),
  CHANGE_ADDRESS_PRESS: m.payload('void'),
  ADDRESS_CHANGED: m.payload<ShipAddress | null>(),
  ADS_BANNERS_SPAWNED: m.payload<SpawnAnswer<undefined>>(),
  ADS_BANNER_IS_ON_SCREEN: m.payload<boolean>(),
  RECORD_STORE_LABELS_AS_RENDERED: m.payload<SeenChips>(),
  RECORD_QUICK_FILTER_AS_RENDERED: m.payload<SeenChips>(),
  CHANGE_APP_STATE: m.payload<AppStateChange>(),
  INTERNET_CHANGED: m.payload<InternetStatus>(),
});
export type Msg = MessageOf<typeof msgs>;

export const {
  CHANGE_CATEGORIES: makeChangeCategories,
  CHANGE_FILTER_STATE: makeChangeFilterState,
  CHANGE_SHIPMENT_FILTER_STATE: makeChangeShipmentFilterState,
  RESET_ALL_FILTERS: makeResetAllFilters,
  REFRESH: makeRefreshStores,
  LOAD_MORE: makeLoadMore,
  RELOAD_ON_ERROR: makeReloadOnError,
  SELECT_STORE_WITH_ADULT_CHECK: makeSelectStoreWithAdultCheck,
  NAVIGATION_GO_BACK: makeNavigationGoBack,
  NAVIGATION_TO_MULTIRETAILER_SEARCH: makeNavigationToMultiretailerSearch,
  CHANGE_ADDRESS_PRESS: changeAddressPressMsg,
  ADS_BANNER_IS_ON_SCREEN: makeAdsBannerIsOnScreenHandler,
  RECORD_STORE_LABELS_AS_RENDERED: makeRecordStoreLabelsAsRendered,
  RECORD_QUICK_FILTER_AS_RENDERED: makeRecordQuickFilterAsRendered,
  CHANGE_APP_STATE: makeChangeAppState,
} = msgs;
