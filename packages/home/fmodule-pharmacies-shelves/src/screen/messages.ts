import type {MessageOf, Result, SpawnAnswer} from '@lmco/core-runtime';
import {m} from '@lmco/core-runtime';
import type {ShipAddress} from '@lmco/core-utils';
import type {StoreFilters, StoreRatings} from '@lmco/fmodule-store-filtered-screen';
import type {HttpAnswer} from '@lmco/smodule-http';
import type {InternetStatus} from '@lmco/smodule-net-info';
import type {StoresAnswer} from '@lmco/smodule-stores';
import type {PharmacyGoods} from '../server';
import type {Pharmacy} from '../shelves/state';
import type {DeliveryType} from './state';

export const msgs = m.messages({
  GO_BACK_PRESSED: m.payload('void'),
  NAVIGATE_TO_MULTIRETAILER_SEARCH_PRESSED: m.payload('void'),
  ON_RELOAD_PRESSED: m.payload('void'),
  ON_REFRESH: m.payload('void'),
  SELECT_PHARMACY_PRESSED: m.payload<Pharmacy>(),
  PHARMACY_SELECTED: m.payload<Result<unknown, unknown>>(),
  ADS_BANNERS_SHOWED: m.payload<{readonly isOnScreen: boolean}>(),
  SELECT_FILTER_BY_DELIVERY_TYPE_PRESSED: m.payload<{
    readonly selectedFilterByDeliveryType: DeliveryType;
  }>(),
  VIEWABLE_ITEMS_CHANGED: m.payload<{readonly id: number; readonly index: number}>(),
  ON_MAP_PRESSED: m.payload('void'),
  CHANGE_FILTER_STATE: m.payload<{
    readonly filter: string;
    readonly value: string;
    readonly enabling: boolean;
  }>(),
  RESET_FILTERS: m.payload('void'),
  RECEIVE_FILTERS: m.payload<HttpAnswer<{readonly data: StoreFilters}>>(),
  RECEIVE_STORES: m.payload<HttpAnswer<StoresAnswer>>(),
  RECEIVE_GOODS: m.payload<HttpAnswer<PharmacyGoods>>(),
  RECEIVE_RATING: m.payload<HttpAnswer<StoreRatings>>(),
  ADS_BANNERS_SPAWNED: m.payload<SpawnAnswer>(),
  SHELVES_SPAWNED: m.payload<unknown>(),
  ADDRESS_CHANGED: m.payload<ShipAddress | null>(),
  INTERNET_CHANGED: m.payload<InternetStatus>(),
});
export type Msg = MessageOf<typeof msgs>;
