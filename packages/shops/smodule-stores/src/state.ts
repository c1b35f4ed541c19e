import type {Invoker} from '@lmco/core-runtime';
import type {Point} from '@lmco/core-utils';
import {shippingAddressToKey} from '@lmco/core-utils';
import type {StoreIdsNews, StoreSubscriber, StoresNews} from './messages';
import type {Store} from './records';
import {mapStoreDto} from './records';
import type {StoreDTO} from './server';

/** Seconds for which what was loaded counts as fresh. */
export const DEFAULT_TTL = 900;

type Loading = {readonly type: 'LOADING'; readonly ttl: null};
/** `ttl` is the moment, in milliseconds, after which it is stale. */
type Loaded = {readonly type: 'LOADED'; readonly ttl: number};
type Failed = {readonly type: 'ERROR'; readonly ttl: null; readonly error: unknown};
type Entry = Loading | Loaded | Failed;

export type StoreIdsEntry = Entry & {readonly storeIds: readonly number[]};
export type StoresEntry = Entry & {readonly storesDTO: readonly StoreDTO[]};

/** By the latitude and longitude of a place. */
type ByPlace<T> = {readonly [key: string]: T | undefined};

export type State = {
  readonly type: 'Ready';
  readonly data: {
    readonly storesMap: ByPlace<StoresEntry>;
    readonly storeIds: ByPlace<StoreIdsEntry>;
    /** Whoever asked for stores that are on their way: told once. */
    readonly waiting: ByPlace<readonly Invoker<StoresNews>[]>;
    readonly storeIdsSubscribers: ByPlace<readonly Invoker<StoreIdsNews>[]>;
    readonly storeSubscribers: readonly StoreSubscriber[];
  };
};

export const initialState: State = {
  type: 'Ready',
  data: {storesMap: {}, storeIds: {}, waiting: {}, storeIdsSubscribers: {}, storeSubscribers: []},
};

const getExpiry = (now: number): number => now + DEFAULT_TTL * 1000;

const isStale = (entry: Entry | undefined, now: number): boolean => {
  if (!entry) return true;
  if (entry.type === 'LOADING') return false;
  return !entry.ttl || now > entry.ttl;
};

export const withData = (state: State, data: Partial<State['data']>): State => ({
  ...state,
  data: {...state.data, ...data},
});

const withStoreIds = (state: State, address: Point, entry: StoreIdsEntry): State =>
  withData(state, {storeIds: {...state.data.storeIds, [shippingAddressToKey(address)]: entry}});

const withStores = (state: State, address: Point, entry: StoresEntry): State =>
  withData(state, {storesMap: {...state.data.storesMap, [shippingAddressToKey(address)]: entry}});

// The ids of the stores at a place.

export const selectLocationStoreIdsInfo = (state: State, address: Point): StoreIdsEntry | undefined =>
  state.data.storeIds[shippingAddressToKey(address)];

export const selectLocationStoreIds = (state: State, address: Point): readonly number[] | null =>
  selectLocationStoreIdsInfo(state, address)?.storeIds ?? null;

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

// The stores themselves.

export const selectLocationStores = (state: State, address: Point): StoresEntry | undefined =>
  state.data.storesMap[shippingAddressToKey(address)];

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

const records = new WeakMap<readonly StoreDTO[], readonly Store[]>();

const toRecords = (storesDTO: readonly StoreDTO[]): readonly Store[] => {
  const known = records.get(storesDTO) ?? storesDTO.map(mapStoreDto);
  records.set(storesDTO, known);
  return known;
};

const NO_STORES: readonly Store[] = [];

/** The stores of a place in the order in which they are shown: as the service lists them, the soonest first. */
export const selectSortedStores = (state: State, address: Point): readonly Store[] => {
  const entry = selectLocationStores(state, address);
  return entry ? toRecords(entry.storesDTO) : NO_STORES;
};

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
