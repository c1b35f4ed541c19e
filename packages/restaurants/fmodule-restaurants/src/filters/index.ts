export type {FilterMsg} from './messages';
export {filterMsgs, makeFilterHandlers} from './messages';
export {
  checkIsCategorySelectForFeedback,
  mapCategories,
  mapFastFilters,
  mapFetchParamsFilters,
  mapFullFilters,
  packListFilters,
} from './operations';
export {getFiltersSummary, hasSelectedFiltersSelector, selectedFullFiltersCodesSelector} from './selectors';
export type * from './types';
export {updateListFiltersWithUuids, updateMarkedFilters} from './updaters';
