export {
  DISCOUNTED,
  EFacetType,
  FacetSchema,
  INITIAL_SORT_KEY,
  normalizeFilterableResult,
} from '@lmco/smodule-product-facets';
export {
  DISCOUNTED_TRANSLATE,
  mapFilterDataToAnalyticType,
  NO_DISCOUNTED_VALUE,
} from './src/analytics';
export {filtersPublicApi} from './src/api';
export {FILTERS_DETAILS_SCREEN, FILTERS_SCREEN, moduleId, productsFilters} from './src/ids';
export {MODAL_PRODUCTS_LIST_SORT} from './src/sort/ids';
export {ETopFiltersType, getChips} from './src/top/chips';
export {getChangeFilterStateAnalyticEffects, updateFilterState} from './src/top/quick-filters';
