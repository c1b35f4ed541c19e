export {publicApiProductsList} from './src/api';
export {
  ALL_CATEGORY_NAME,
  DEFAULT_VERTICAL_PRODUCT_CARD_HEIGHT,
  DEFAULT_VERTICAL_PRODUCT_CARD_HEIGHT_WITH_ETA,
  LIMIT_PAGE,
  MAX_PRODUCTS_LIST_BANNERS,
  NO_STORE_ID,
  PRODUCTS_CHUNK_SIZE,
  PRODUCTS_TO_ADS_BANNERS_COUNT,
} from './src/constants';
export type {FilterBarMsg} from './src/filter-bar';
export {
  MsgType,
  makeCategoryPress,
  makeFiltersPress,
  makeSelectCategoryMsg,
  makeSortPress,
  makeTapCloseModalMsg,
  onApplyFilters,
  onApplySort,
  onTopFiltersPress,
} from './src/filter-bar';
export {moduleId, productsList} from './src/ids';
export type {Msg as ProductsListMsg} from './src/messages';
export {msgs} from './src/messages';
export type {ProductsListState} from './src/state';
export {canBeFiltered, isFiltered} from './src/state';
