import type {Point} from '@lmco/core-utils';
import {shippingAddressToKey} from '@lmco/core-utils';
import type {Store} from './records';
import type {StoreDTO} from './server';
import type {State} from './state';
import {
  getExpiry,
  isStale,
  selectLocationStoreIds,
  selectLocationStoreIdsInfo,
  selectLocationStores,
  toRecords,
  withStoreIds,
  withStores,
} from './state';

export const initialState: State = {
  type: 'Ready',
  data: {storesMap: {}, storeIds: {}, waiting: {}, storeIdsSubscribers: {}, storeSubscribers: []},
};

export const selectShouldRefetchStoreIds = (state: State, address: Point, now = Date.now()): boolean =>
  isStale(selectLocationStoreIdsInfo(state, address), now);

/** Whether a new subscriber can hear at once; otherwise it does when the ids are in. */
export const canNotifyStoreIdsSubscriber = (state: State, address: Point, now = Date.now()): boolean => {
  const entry = selectLocationStoreIdsInfo(state, address);
  if (!entry || entry.type === 'LOADING') return false;
  return !entry.ttl || now < entry.ttl;
};

/** The former ids stay visible. */
export const loadingState = (state: State, address: Point): State =>
  withStoreIds(state, address, {
    type: 'LOADING',
    storeIds: selectLocationStoreIds(state, address) ?? [],
    ttl: null,
  });

export const updateStoreIdInfo = (
  state: State,
  storeIds: readonly number[],
  address: Point,
  now = Date.now(),
): State => withStoreIds(state, address, {type: 'LOADED', storeIds, ttl: getExpiry(now)});

export const updateStoreIdInfoOnError = (state: State, error: unknown, address: Point): State =>
  withStoreIds(state, address, {type: 'ERROR', storeIds: [], ttl: null, error});

export const selectIsLoading = (state: State, address: Point): boolean =>
  selectLocationStores(state, address)?.type === 'LOADING';

export const isRefetchStoresRequired = (state: State, address: Point, now = Date.now()): boolean =>
  isStale(selectLocationStores(state, address), now);

export const loadingStoresState = (state: State, address: Point): State =>
  withStores(state, address, {
    type: 'LOADING',
    storesDTO: selectLocationStores(state, address)?.storesDTO ?? [],
    ttl: null,
  });

export const loadedStoresState = (
  state: State,
  storesDTO: readonly StoreDTO[],
  address: Point,
  now = Date.now(),
): State => withStores(state, address, {type: 'LOADED', storesDTO, ttl: getExpiry(now)});

/** Stores that were known stay: a customer without a connection still sees their shops. */
export const failedStoresState = (state: State, error: unknown, address: Point): State =>
  withStores(state, address, {
    type: 'ERROR',
    storesDTO: selectLocationStores(state, address)?.storesDTO ?? [],
    ttl: null,
    error,
  });

/** The terms of a store are those of a place: whoever names one gets no record of another. */
export const selectStoreByIdForSelect = (
  state: State | undefined,
  storeId: number | string,
  address?: Point | null,
): Store | undefined => {
  const id = String(storeId);
  const {storesMap = {}} = state?.data ?? {};
  const places = address ? [storesMap[shippingAddressToKey(address)]] : Object.values(storesMap);
  for (const entry of places) {
    const store = entry && toRecords(entry.storesDTO).find(known => known.id === id);
    if (store) return store;
  }
  return undefined;
};
