export type {Facet, FacetOption, NormalizedFacets} from './src/facets';
export {
  DISCOUNTED,
  EFacetType,
  FacetSchema,
  facetsMap,
  limitOptions,
  normalizeFilterableResult,
} from './src/facets';
export type {SortOption} from './src/sort';
export {ESortKey, INITIAL_SORT_KEY, SortSchema} from './src/sort';
