import type {Signal} from '@lmco/core-runtime';
import {withData} from '@lmco/core-runtime';
import type {RetailerRow} from '@lmco/fmodule-store-filtered-screen';
import type {CartInfo} from './cart-info';
import type {CategoryFilter, PromoCategory} from './categories';
import type {FlatCategory, PromoSelection} from './server';

export type Data = {
  /** Passed on to the screen of a store. */
  readonly type?: string | undefined;
  /** Query of the last request for stores. */
  readonly currentQuery: string;
  /** Text in the search field. A signal, so that typing re-renders nothing else. */
  readonly inputValue: Signal<string>;
  /** By store. The signal stays the same as long as the screen is open. */
  readonly itemsInCartByRetailer: Signal<CartInfo>;
  readonly isSearchQueryEmpty: boolean;
  readonly isAgeConfirmed: boolean;
  readonly promoSelection?: PromoSelection | undefined;
};

export type ReadyData = Data & {
  readonly stores: readonly RetailerRow[];
  readonly activeRetailer: RetailerRow;
  readonly activeRetailerIndex: number;
  readonly flatCategories: readonly FlatCategory[];
  readonly activeCategory: PromoCategory | undefined;
  readonly categoryFilters: readonly CategoryFilter[];
  /** `null` means the first chip, which stands for all categories. */
  readonly activeCategoryFilter: CategoryFilter | null;
  readonly appliedFeatures: unknown;
};

export type StateType =
  | {readonly type: 'Init' | 'Loading' | 'Empty' | 'Error'; readonly data: Data}
  | {readonly type: 'Ready'; readonly data: ReadyData};

export const makeInitState = (data: Data): StateType => ({type: 'Init', data});

/** Drops the previous stores. */
export const makeLoadingState = ({data}: StateType): StateType => {
  const {type, currentQuery, inputValue, itemsInCartByRetailer, isSearchQueryEmpty} = data;
  const {isAgeConfirmed, promoSelection} = data;
  const commonValues = {type, currentQuery, inputValue, itemsInCartByRetailer, isSearchQueryEmpty};
  return {type: 'Loading', data: {...commonValues, isAgeConfirmed, promoSelection}};
};

export const makeReadyState = (
  {data}: StateType,
  values: Omit<ReadyData, Exclude<keyof Data, 'currentQuery'>>,
): StateType => ({type: 'Ready', data: {...data, ...values}});

export const makeEmptyState = ({data}: StateType): StateType => ({type: 'Empty', data});
export const makeErrorState = ({data}: StateType): StateType => ({type: 'Error', data});

export const updateStateValues = (state: StateType, values: Partial<ReadyData>): StateType =>
  withData(state, values);
