export type {Facet, FacetOption, NormalizedFacets} from './src/facets';
export {EFacetType, FacetSchema, normalizeFilterableResult} from './src/facets';
export type {SortOption} from './src/sort';
export {ESortKey, SortSchema} from './src/sort';
