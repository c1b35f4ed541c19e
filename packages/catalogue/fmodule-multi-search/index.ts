export {
  getCurrentAddressByFlag,
  getCurrentShippingMethodKindAndAddress,
  isStoreCategoryCodeAvailableForMultiretailerSearch,
  MULTIRETAILER_SEARCH_STORES_CATEGORIES_BLACK_LIST,
} from './src/cart';
export type {MultiRetailSearchParams} from './src/ids';
export {definitionId, EMultiRetailSearchScreens} from './src/ids';
