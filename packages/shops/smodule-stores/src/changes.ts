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

/** Whether a new subscriber can be notified at once. Otherwise it is notified when the ids have loaded. */
export const canNotifyStoreIdsSubscriber = (state: State, address: Point, now = Date.now()): boolean => {
  const entry = selectLocationStoreIdsInfo(state, address);
  if (!entry || entry.type === 'LOADING') return false;
  return !entry.ttl || now < entry.ttl;
};

/** The previous ids stay visible. */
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

/** Known stores stay, so that a customer without a connection still sees them. */
export const failedStoresState = (state: State, error: unknown, address: Point): State =>
  withStores(state, address, {
    type: 'ERROR',
    storesDTO: selectLocationStores(state, address)?.storesDTO ?? [],
    ttl: null,
    error,
  });

/**
 * Returns a store by its id. The terms of a store depend on the address, so if one is given, only stores for
 * that address count.
 */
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
