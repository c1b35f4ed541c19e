import type {BusinessLunch} from '../shared/records';
import type {FilterNode} from './server';

/** A filter as its control names it. */
export type ComboFilter =
  | {readonly type: 'cuisines'; readonly id: string; readonly name: string}
  | {readonly type: 'dishType'; readonly id: number; readonly name: string}
  /** The id is the limit, in roubles for the whole order; null sets none. */
  | {readonly type: 'priceLimit'; readonly id: number | null; readonly name: string};

export type ChoosenFilters = {
  readonly cuisine?: Extract<ComboFilter, {type: 'cuisines'}> | undefined;
  readonly dishTypes: readonly Extract<ComboFilter, {type: 'dishType'}>[];
  readonly priceLimit?: number | undefined;
  /** So many combos the customer orders at once. */
  readonly amount: number;
};

export const NO_FILTERS: ChoosenFilters = {dishTypes: [], amount: 1};

export type ListData = {
  readonly isCartServiceEnabled: boolean;
  /** One combo of each restaurant. */
  readonly lunches: readonly BusinessLunch[];
  readonly nextPage: number | null;
  /** The newest request for the list: answers of older ones are of no use any more. */
  readonly request: number;
  readonly isLoadingMore: boolean;
  /** The last part of the list didn't come. */
  readonly hasMoreFailed: boolean;
  readonly isRefreshing: boolean;
  /** Restaurants of which another combo is on its way. */
  readonly changingStoreIds: readonly number[];
  /** By these the list is narrowed. */
  readonly filters: ChoosenFilters;
  /** As the filters' screen has them, until they are applied. */
  readonly draft: ChoosenFilters;
  /** Nothing until it is known by what the list can be narrowed. */
  readonly filterNodes?: readonly FilterNode[] | undefined;
  readonly hasFiltersFailed: boolean;
  /** Grows with every reset: the price limit begins anew then. */
  readonly resetCounter: number;
  readonly isAmountSheetOpen: boolean;
  /** What is being ordered, from the press until the cart has answered. */
  readonly ordered?: BusinessLunch | undefined;
};

export type State =
  | {readonly type: 'Init'; readonly data: Pick<ListData, 'isCartServiceEnabled'>}
  | {readonly type: 'Loading' | 'Ready' | 'Error'; readonly data: ListData};
export type OpenState = Exclude<State, {type: 'Init'}>;

export const makeListData = (isCartServiceEnabled: boolean): ListData => ({
  isCartServiceEnabled,
  lunches: [],
  nextPage: null,
  request: 0,
  isLoadingMore: false,
  hasMoreFailed: false,
  isRefreshing: false,
  changingStoreIds: [],
  filters: NO_FILTERS,
  draft: NO_FILTERS,
  hasFiltersFailed: false,
  resetCounter: 0,
  isAmountSheetOpen: false,
});
