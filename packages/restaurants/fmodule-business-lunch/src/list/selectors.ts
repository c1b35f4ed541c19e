import {areSameFilters, countFilters} from '../filters/filters';
import type {ChoosenFilters, ListData, State} from './state';
import {NO_FILTERS} from './state';

export type ListView = Pick<
  ListData,
  | 'lunches'
  | 'isLoadingMore'
  | 'isNextPageFailed'
  | 'isRefreshing'
  | 'replacingStoreIds'
  | 'isAmountSheetOpen'
> & {
  readonly isLoading: boolean;
  readonly hasError: boolean;
  readonly filters: ChoosenFilters;
  readonly hasFilters: boolean;
};

const INITIAL_VIEW: Omit<ListView, 'isLoading' | 'hasError' | 'hasFilters'> = {
  lunches: [],
  isLoadingMore: false,
  isNextPageFailed: false,
  isRefreshing: false,
  replacingStoreIds: [],
  isAmountSheetOpen: false,
  filters: NO_FILTERS,
};

export const selectListView = (state: State): ListView => {
  const isLoading = state.type === 'Init' || state.type === 'Loading';
  if (state.type === 'Init') return {...INITIAL_VIEW, isLoading, hasError: false, hasFilters: false};
  const {lunches, isLoadingMore, isNextPageFailed, isRefreshing} = state.data;
  const {replacingStoreIds, isAmountSheetOpen, filters} = state.data;
  return {
    lunches,
    isLoadingMore,
    isNextPageFailed,
    isRefreshing,
    replacingStoreIds,
    isAmountSheetOpen,
    filters,
    isLoading,
    hasError: state.type === 'Error',
    hasFilters: countFilters(filters) > 0,
  };
};

export type FiltersView = Pick<ListData, 'filterNodes' | 'hasFiltersFailed' | 'resetCounter'> & {
  readonly choosenFilters: ChoosenFilters;
  readonly canReset: boolean;
  readonly canConfirm: boolean;
};

export const selectFilters = (state: State): FiltersView => {
  if (state.type === 'Init')
    return {
      hasFiltersFailed: false,
      resetCounter: 0,
      choosenFilters: NO_FILTERS,
      canReset: false,
      canConfirm: false,
    };
  const {filterNodes, hasFiltersFailed, resetCounter, filters, draftFilters} = state.data;
  return {
    filterNodes,
    hasFiltersFailed,
    resetCounter,
    choosenFilters: draftFilters,
    canReset: !areSameFilters(draftFilters, NO_FILTERS),
    canConfirm: !areSameFilters(draftFilters, filters),
  };
};
