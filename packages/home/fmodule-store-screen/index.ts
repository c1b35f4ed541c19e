export {deprecatedStoreScreenApi, spawnStoreScreenModule, spawnWidgetsOnStoreScreen} from './src/api';
export {
  ALCOHOL_FILTER_CODE,
  ALL_SHOPS_FILTER,
  flatMapEffects,
  getCardType,
  getMultisearchLabel,
  isAlcoFlow,
  isRouteWithQuorixUsed,
  SALE_ALCOHOL_FILTER_CODE,
} from './src/functions';
export type {OpenedBy, StoreScreenParams} from './src/ids';
export {moduleId, storeScreen} from './src/ids';
export type {Refresh, StoreChoice} from './src/messages';
export {
  Messages,
  makeSearchInputPress,
  makeSelectStoreMsg,
  makeTrackScrollUpButtonClickedMsg,
  makeViewableItemsChangedMsg,
} from './src/messages';
export {handleRefresh} from './src/refresh';
export {
  selectShelvesFromEnv,
  selectStoreScreenState,
  selectSubmoduleState,
  selectTaxonIdFromShelves,
} from './src/selectors';
export type {State as StoreScreenState} from './src/state';
