import {areSameFilters, countFilters} from '../filters/filters';
import type {ChoosenFilters, ListData, State} from './state';
import {NO_FILTERS} from './state';

export type ListView = Pick<
  ListData,
  'lunches' | 'isLoadingMore' | 'isNextPageFailed' | 'isRefreshing' | 'changingStoreIds' | 'isAmountSheetOpen'
> & {
  readonly isLoading: boolean;
  readonly hasError: boolean;
  readonly filters: ChoosenFilters;
  readonly hasFilters: boolean;
};

const NOTHING: Omit<ListView, 'isLoading' | 'hasError' | 'hasFilters'> = {
  lunches: [],
  isLoadingMore: false,
  isNextPageFailed: false,
  isRefreshing: false,
  changingStoreIds: [],
  isAmountSheetOpen: false,
  filters: NO_FILTERS,
};

export const selectList = (state: State): ListView => {
  const isLoading = state.type === 'Init' || state.type === 'Loading';
  if (state.type === 'Init') return {...NOTHING, isLoading, hasError: false, hasFilters: false};
  const {lunches, isLoadingMore, isNextPageFailed, isRefreshing} = state.data;
  const {changingStoreIds, isAmountSheetOpen, filters} = state.data;
  return {
    lunches,
    isLoadingMore,
    isNextPageFailed,
    isRefreshing,
    changingStoreIds,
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
  const {filterNodes, hasFiltersFailed, resetCounter, filters, draft} = state.data;
  return {
    filterNodes,
    hasFiltersFailed,
    resetCounter,
    choosenFilters: draft,
    canReset: !areSameFilters(draft, NO_FILTERS),
    canConfirm: !areSameFilters(draft, filters),
  };
};
