export {
  convertToAvailableStoresAnalytic,
  getAvailableStoresForAnalytic,
  storeParamsMapper,
  trackStoreFilterOpened,
} from './src/analytics';
export {getDeprecatedSharedStoresApi, makeSharedStores, publicStoresApi, spawnStores} from './src/api';
export {getChangedStores} from './src/changed-stores';
export {selectStoreByIdForSelect} from './src/changes';
export * from './src/codes';
export {createMapStoreDtoWithOptFields, getPauseInfo, getStoreDeliveryInfo} from './src/delivery-info';
export {describePause, getDeliveryText, getPriceText} from './src/describe-store';
export {instanceId as storesInstanceId} from './src/ids';
export {convertStoreLabels, convertStoreLabelTree, createStoreLabelsTree} from './src/labels';
export type {CachedStoreLabels, StoreLabelsMap} from './src/labels-cache';
export {
  genCacheKey,
  invalidateCacheEntries,
  parseStoreLabels,
  stringifyStoreLabels,
} from './src/labels-cache';
export {nextDeliverySchema, ShipmentRetailerSchema, StoreOrderInfoSchema} from './src/late-schemas';
export {
  makeReadyState,
  makeStoresWithoutUndefinedValue,
  selectStoresFromRetailerList,
  takeOnlyNeededForRecCollections,
  updateStores,
} from './src/lists';
export type {StoreIdsResult, StoresResult} from './src/messages';
export {makeStoresPath} from './src/paths';
export type {NextDelivery, Retailer, Store} from './src/records';
export {getDefaultShippingMethod, mapNextDeliveryDto, mapRetailerDto, mapStoreDto} from './src/records';
export {makeLoadRetailerStoresEffect, makeLoadStoreEffect} from './src/requests';
export {findRetailer, findRetailerName, findRetailerOfStore} from './src/retailers';
export type {
  DeliveryConditions,
  RetailerAppearance,
  StoreAnswer,
  StoreDTO,
  StoresAnswer,
} from './src/server';
export {
  ENextDeliveryKind,
  EVertical,
  NextDeliveryDTOSchema,
  RetailerAppearanceSchema,
  RetailerDTOSchema,
  ScheduleSchema,
  StoreDTOSchema,
  StoresHttpSchema,
} from './src/server';
export {
  DEFAULT_TTL,
  getStoreIdsFromEnv,
  getStoresAt,
  getStoresEntry,
  getStoresState,
  isDeliveredTo,
  selectLocationStoreIds,
  selectSortedStores,
} from './src/state';
