export type {ShelfEntity, ShelfProduct} from './src/collection/messages';
export {msgs as collectionMsgs} from './src/collection/messages';
export type {ProductsData, ProductsState, ShelfState} from './src/collection/state';
export {getProductsData, getProductsOrAdsData} from './src/collection/state';
export {
  badgesUpdate,
  commonUpdater,
  customInputUpdater,
  isCommonMsg,
  isCustomInputMsg,
  shipmentChangeUpdater,
} from './src/collection/updaters';
