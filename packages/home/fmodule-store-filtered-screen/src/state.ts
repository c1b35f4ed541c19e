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

/** Loading state of the ratings of the listed stores. */
export const ERatingType = {INIT: 'init', LOADING: 'loading', DONE: 'done'} as const;

export type ListMeta = Partial<Meta>;

export type StorePage = {
  readonly meta?: ListMeta | undefined;
  /** In seconds. */
  readonly ttl?: number | undefined;
};

/** All stores and pages that have loaded so far. */
export type StorePages = {readonly stores: readonly Store[]; readonly pages: readonly StorePage[]};

/** Selected values by filter name. */
export type ChosenFilters = Readonly<Record<string, string>>;

export type Data = {
  readonly shippingAddress: ShipAddress;
  readonly storeType: string;
  readonly shopTypeTitle?: string | undefined;
  /** Instance of the ads between the stores. */
  readonly adsBannersInstID?: string | undefined;
  readonly analyticParams: {
    readonly source?: string | undefined;
    readonly availableTabs: readonly unknown[];
  };

  readonly stores: PaginationState<StorePages>;
  readonly meta: ListMeta;
  readonly initialLoad: boolean;
  /** Time when the first page loaded, and how long the list stays valid, in milliseconds. */
  readonly loadTime?: number;
  readonly ttl?: number;
  /** Whether the list shows stores that were known before its own response. */
  readonly isUsingTmpData: boolean;
  /** Whether the next page failed to load and will be requested again. */
  readonly willRetryNextPage: boolean;

  readonly isFiltersLoading: boolean;
  /** Whether the filters failed to load. They are requested again at the next opportunity. */
  readonly haveFiltersFailed?: boolean;
  readonly storeLabels: readonly StoreLabel[];
  /** Codes of the selected categories. */
  readonly categories: readonly string[];
  readonly quickFilters: readonly QuickFilter[];
  /** Filters that the customer has highlighted, and those that the list was loaded with. */
  readonly markedFilterState: ChosenFilters;
  readonly filterState: ChosenFilters;
  readonly shipmentFilters: {readonly data: readonly ShippingTab[]; readonly selectedTab: string};

  readonly isRatingShown: boolean;
  readonly storesRating: {
    readonly type: (typeof ERatingType)[keyof typeof ERatingType];
    readonly data: readonly StoreRating[];
  };

  readonly isProcessingStoreClick: boolean;
  /** Stores and chips that have been reported as seen. */
  readonly renderedShopsIds: readonly number[];
  readonly seenChips: readonly string[];
};

export type State = {readonly type: StateType; readonly data: Data};

export const updateData = (state: State, part: Partial<Data>): State => ({
  ...state,
  data: {...state.data, ...part},
});

const NO_STORES: readonly Store[] = [];

/** Also returns the stores while more of them load, because visible cards can be pressed. */
export const selectStoresFromState = ({data}: Pick<State, 'data'>): readonly Store[] =>
  hasPages(data.stores) ? data.stores.data.data.stores : NO_STORES;

export const selectStoreById = (state: Pick<State, 'data'>, id: number): Store | undefined =>
  selectStoresFromState(state).find(({serverId}) => serverId === id);
