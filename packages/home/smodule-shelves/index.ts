export type {IShelf, RenderedStores} from './src/analytics';
export {
  convertToIShelf,
  getNewlyRenderedFilters,
  mapShelfInfoForAnalytic,
  trackProductShelfClicked,
  trackProductShelfViewed,
  trackShopRenderedEffect,
  trackStoreRenderInShelves,
  trackTypedAnalyticsEvent,
} from './src/analytics';
export {
  isRefreshRequired,
  makeOpenJobOrShelfMsg,
  makeShelvesModule,
  publicShelvesApi,
  reloadShelves,
  selectShelvesData,
  selectShelvesFromEnv,
  spawnShelvesStore,
  subscribeToShelves,
  trackBlockPromoClickedEffect,
  trackPageShelfViewedEffect,
  trackShowAllClickedEffect,
  trackStoreRenderInShelvesEffect,
  waitForShelves,
} from './src/api';
export {
  convertStoresForRetailerItem,
  envPicker,
  selectShelvesDataStoreByDTO,
  takeStoresFromShelves,
} from './src/collections';
export {instanceModuleId, instanceModuleId as shelvesInstanceId} from './src/ids';
export {FINISH_LOADING} from './src/messages';
export type {ShelfBanner} from './src/server';
export {ShelvesHttpSchema} from './src/server';
export * as shelfPage from './src/shelf-page';
export type {Shelf, UIType} from './src/shelves';
export {ALL_UI_TYPES, ALL_UI_TYPES_DISABLED, UITypes, UITypesDisabled} from './src/shelves';
export type {ShelvesState} from './src/state';
