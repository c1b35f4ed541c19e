import type {Point} from '@lmco/core-utils';
import type {CachedStoreLabels, StoreLabelsMap} from '@lmco/smodule-stores';
import {genCacheKey, invalidateCacheEntries} from '@lmco/smodule-stores';
import type {Job, JobItem} from './jobs';
import {convertJobsToList, splitJobs, splitJobsRedesign} from './jobs';

/** Categories rarely change, so yesterday's are better than an empty page. */
export const DEFAULT_CACHE_TTL_SEC = 24 * 60 * 60;

export type State = {
  readonly shippingAddress: Point;
  readonly cacheTtlSec: number;
  readonly storeLabelsMap: StoreLabelsMap;
  /** Cache key of the address where a customer has signed out, while the guest is still there. */
  readonly signOutAddressKey?: string | undefined;
  readonly isTorvenServicesAvailable: boolean;
  readonly jobsRedesignVariant: string;
};

export type Flags = Partial<Omit<State, 'storeLabelsMap' | 'signOutAddressKey'>>;

type Context = {readonly currentTime: number};

/** What the shelves know about the stores at an address. */
type ShelvesData = {
  readonly shippingAddress?: Point;
  readonly storeLabels?: readonly Job[];
};

const NO_LABELS: readonly Job[] = [];

export const updaters = {
  init: (flags: Flags = {}): State => ({
    shippingAddress: flags.shippingAddress ?? {lat: 0, lon: 0},
    cacheTtlSec: flags.cacheTtlSec ?? DEFAULT_CACHE_TTL_SEC,
    storeLabelsMap: new Map(),
    isTorvenServicesAvailable: flags.isTorvenServicesAvailable ?? false,
    jobsRedesignVariant: flags.jobsRedesignVariant ?? '0',
  }),

  /** Data received since the start is newer than the stored data, so it wins. */
  setFromCache: ({currentTime}: Context, state: State, cached: StoreLabelsMap): State => ({
    ...state,
    storeLabelsMap: invalidateCacheEntries(new Map([...cached, ...state.storeLabelsMap]), {
      cacheTtlMs: state.cacheTtlSec * 1000,
      currentTimeMs: currentTime,
    }),
  }),

  /**
   * Removes the addresses of a customer who has signed out. The visible one is removed when the guest moves
   * to another.
   */
  clearOtherAddresses: (state: State): State => {
    const key = genCacheKey(state.shippingAddress);
    const visibleEntry = state.storeLabelsMap.get(key);
    return {
      ...state,
      storeLabelsMap: new Map(visibleEntry ? [[key, visibleEntry]] : []),
      signOutAddressKey: key,
    };
  },

  syncShelvesData: ({currentTime}: Context, state: State, shelves: ShelvesData): State => {
    const {shippingAddress, storeLabels} = shelves;
    if (!shippingAddress) return {...state};
    const key = genCacheKey(shippingAddress);
    const cachedEntry = state.storeLabelsMap.get(key);
    if (state.shippingAddress === shippingAddress && storeLabels && cachedEntry?.data === storeLabels)
      return state;
    const data = (storeLabels ?? NO_LABELS) as CachedStoreLabels['data'];
    const storeLabelsMap = new Map(state.storeLabelsMap).set(key, {data, timestamp: currentTime});
    const {signOutAddressKey} = state;
    if (signOutAddressKey === undefined || signOutAddressKey === key)
      return {...state, shippingAddress, storeLabelsMap};
    storeLabelsMap.delete(signOutAddressKey);
    return {...state, shippingAddress, storeLabelsMap, signOutAddressKey: undefined};
  },
};

export const selectIsRedesign = ({jobsRedesignVariant}: State): boolean => jobsRedesignVariant !== '0';

export const selectJobs = ({storeLabelsMap, shippingAddress}: State): readonly Job[] =>
  storeLabelsMap.get(genCacheKey(shippingAddress))?.data ?? NO_LABELS;

/** Returns the categories of the grid, and those that its last tile opens. */
export const selectSplit = (state: State): readonly [readonly JobItem[], readonly JobItem[]] =>
  (selectIsRedesign(state) ? splitJobsRedesign : splitJobs)(convertJobsToList(selectJobs(state)));
