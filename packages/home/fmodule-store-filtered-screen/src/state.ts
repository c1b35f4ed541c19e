import type {Meta, ShipAddress} from '@lmco/core-utils';
import type {Store} from '@lmco/smodule-stores';
import {hasPages, type PaginationState} from '@lmco/utils-paginator';
import type {QuickFilter, StoreLabel, StoreRating} from './server';
import type {ShippingTab} from './shipping-tabs';

export const EStateType = {
  Loading: 'StoreFilteredScreenLoading',
  Ready: 'StoreFilteredScreenReady',
  Failed: 'StoreFilteredScreenFailed',
} as const;
export type StateType = (typeof EStateType)[keyof typeof EStateType];

/** How far the ratings of the shown stores are. */
export const ERatingType = {INIT: 'init', LOADING: 'loading', DONE: 'done'} as const;

export type ListMeta = Partial<Meta>;

export type StorePage = {
  readonly meta: ListMeta;
  /** Seconds. */
  readonly ttl?: number | undefined;
};

/** All that has come so far. */
export type StorePages = {readonly stores: readonly Store[]; readonly pages: readonly StorePage[]};

/** Names of filters with their values. */
export type ChosenFilters = Readonly<Record<string, string>>;

export type Data = {
  readonly shippingAddress: ShipAddress;
  readonly storeType: string;
  readonly shopTypeTitle?: string | undefined;
  /** Advertising among the stores. */
  readonly adsBannersInstID?: string | undefined;
  readonly analyticParams: {
    readonly source?: string | undefined;
    readonly availableTabs: readonly unknown[];
  };

  readonly stores: PaginationState<StorePages>;
  readonly meta: ListMeta;
  readonly initialLoad: boolean;
  /** When the first page came, and how long it is good, in milliseconds. */
  readonly loadTime?: number;
  readonly ttl?: number;
  /** Shows what was known before the list's own answer. */
  readonly isUsingTmpData: boolean;
  /** The next page has failed and will be asked for again. */
  readonly isNextPageDelayed: boolean;

  readonly isFiltersLoading: boolean;
  /** They are asked for again with the next occasion. */
  readonly areFiltersLost?: boolean;
  readonly storeLabels: readonly StoreLabel[];
  /** Codes of the chosen categories. */
  readonly categories: readonly string[];
  readonly quickFilters: readonly QuickFilter[];
  /** What the customer has marked, and what the list is loaded with. */
  readonly markedFilterState: ChosenFilters;
  readonly filterState: ChosenFilters;
  readonly shipmentFilters: {readonly data: readonly ShippingTab[]; readonly selectedTab: string};

  readonly isRatingShown: boolean;
  readonly storesRating: {
    readonly type: (typeof ERatingType)[keyof typeof ERatingType];
    readonly data: readonly StoreRating[];
  };

  readonly isProcessingStoreClick: boolean;
  /** Stores that have been reported as seen, and chips. */
  readonly renderedShopsIds: readonly number[];
  readonly seenChips: readonly string[];
};

export type State = {readonly type: StateType; readonly data: Data};

export const updateData = (state: State, part: Partial<Data>): State => ({
  ...state,
  data: {...state.data, ...part},
});

const NO_STORES: readonly Store[] = [];

/** Also while more of them load: what the customer sees can be pressed. */
export const selectStoresFromState = ({data}: Pick<State, 'data'>): readonly Store[] =>
  hasPages(data.stores) ? data.stores.data.data.stores : NO_STORES;

export const selectStoreById = (state: Pick<State, 'data'>, id: number): Store | undefined =>
  selectStoresFromState(state).find(({serverId}) => serverId === id);
