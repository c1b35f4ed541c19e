export type {MoveAnswer} from './src/address';
export {
  createOrder,
  getCurrentOrderLastShipAddress,
  getLastShippingAddress,
  getLosses,
  loadShipAddress,
  makeMoveToEffect,
  makeWatchShipAddressEffect,
  moveTo,
  noteShipAddress,
  transferOrder,
} from './src/address';
export {
  checkCurrentAddress,
  compatPublicApi,
  getCurrentOrder,
  getCurrentOrderFromEnv,
  getCurrentOrderFromStateProvider,
  getCurrentOrderStateFromEnv,
  getIsCartServiceOrder,
  getIsCurrentOrderBusy,
  getLastShipAddress,
  getLineItemsFromEnv,
  getOrderAddressInfo,
  getOrderAnalyticParams,
  getStoreIdsFromEnv,
  isCreateError,
  makeProvideEnv,
  makeSharedCurrentOrder,
  publicApi,
  spawnCurrentOrderModule,
} from './src/api';
export {createCompositeId} from './src/composite-id';
export {instId} from './src/ids';
export {orderLines} from './src/lines';
export type {Caller, TransferParams} from './src/messages';
export {MsgType, makeCreateOrderMsg, makeMergeOrderMsg, syncOrderMsg} from './src/messages';
export {EShipmentAlertTypes, EShipmentState, getProducts, initialLineItemState} from './src/records';
export {convertOptionsToSelectedOptions} from './src/selected-options';
export type {
  CurrentOrder,
  LinesNews,
  LocalLineItem,
  NotedLine,
  OrderLine,
  State as CurrentOrderState,
} from './src/state';
export {ECurrentOrderState} from './src/state';
