export type {CategoryChange, CategoryItem} from './src/categories';
export {getLabelCarouselItems, getNewCategories, toggleCategory} from './src/categories';
export type {StoreListFlags} from './src/ids';
export {definitionId, EStoreFilterOpenedSource, makeListAddress, STORE_FILTERED_SCREEN} from './src/ids';
export type {SeenChips} from './src/messages';
export type {DeliveryInfo, PresentedStore, StoreListItem} from './src/presentation';
export {
  configuratePresentationPartForRenderStores,
  getStoreDeliveryPrice,
  mapStoresForPresentation,
  STORES_IN_ROW,
  selectStores,
} from './src/presentation';
export {
  getListAddress,
  isSearchOffered,
  makeCheckAgeEffect,
  makeOpenAddressEffect,
  makeOpenSearchEffect,
  makeSelectStoreEffect,
} from './src/press-effects';
export {getQuickFilterItems} from './src/quick-filters';
export type {RetailerRow, RowDeliveryInfo} from './src/retailer-rows';
export {getDataForListRetailers, sortStoresByRetailersOrder} from './src/retailer-rows';
export type {
  QuickFilter,
  StoreFilters,
  StoreLabel,
  StoreRatings,
} from './src/server';
export {
  JobFilterSchema,
  QuickFilterSchema,
  StoreFiltersHttpSchema,
  StoreRatingsHttpSchema,
} from './src/server';
export type {ShippingTab} from './src/shipping-tabs';
export {
  availableShippingMethodKindsParse,
  canChangeShippingMethod,
  shipmentsFiltersMapDefault,
  shipmentsFiltersMapPickupPoint,
  updateTabTitles,
} from './src/shipping-tabs';
export {ERatingType, EStateType} from './src/state';
export {getListTitle, listTexts} from './src/texts';
