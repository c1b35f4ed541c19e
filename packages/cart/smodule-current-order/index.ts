export type {MoveAnswer} from './src/address';
export {
  createOrder,
  getCurrentOrderLastShipAddress,
  getLastShippingAddress,
  getLosses,
  isAddressOfPreviousCustomer,
  loadShipAddress,
  makeMoveToEffect,
  makeWatchShipAddressEffect,
  moveTo,
  readShipAddress,
  storeShipAddress,
  syncCurrentOrder,
  watchShipAddress,
} from './src/address';
export {
  compatPublicApi,
  getCurrentOrderFromEnv,
  getCurrentOrderFromStateProvider,
  getCurrentOrderStateFromEnv,
  getStoreIdsFromEnv,
  makeSharedCurrentOrder,
  publicApi,
  spawnCurrentOrderModule,
} from './src/api';
export {createCompositeId} from './src/composite-id';
export {instId} from './src/ids';
export {orderLines} from './src/lines';
export type {Caller} from './src/messages';
export {MsgType, makeCreateOrderMsg, makeMergeOrderMsg, syncOrderMsg} from './src/messages';
export {
  createCurrentOrderModuleV2,
  createLossesServiceFromRawV2,
  createLossesServiceV2,
} from './src/model/module';
export {convertStateToAtom, makeCurrentOrderStoreV2} from './src/model/store';
export {takeCheckoutOrder, toCheckoutOrder} from './src/order/checkout';
export {convertToCurrentOrder as convertToOrder} from './src/order/convert';
export type {DeliveryWindowDTO} from './src/order/delivery-window';
export {
  DeliveryWindowDTOSchema,
  DeliveryWindowSchema,
  isDeliveryWindowExpressOrOnDemand,
  isDeliveryWindowInfoExpressOrOnDemand,
  isDeliveryWindowPickUp,
  isNextDeliveryExpressOrOnDemand,
  ZodDeliveryWindow,
} from './src/order/delivery-window';
export {makeCurrentOrderReadyState} from './src/order/ready-state';
export type {
  CurrentOrderDTO,
  LineItemDTO,
  OrderAddress,
  OrderAnswer as CurrentOrderAnswer,
} from './src/order/server';
export {
  CurrentOrderDTOSchema,
  CurrentShipmentDTOSchema,
  IDeliveryInfoSchema,
  LineItemDTOSchema,
  OrderDTOSchema,
  OrderHttpSchema,
  SelectedOptionSchema,
  ShipmentStoreSchema,
} from './src/order/server';
export type {OrderStates} from './src/placed';
export {canBePlaced, isPlaced} from './src/placed';
export {regOrderPlaced} from './src/placed-listeners';
export {getPriceToPay, getPromotionDiscount, isBankPrice} from './src/price';
export {
  EShipmentAlertTypes,
  EShipmentState,
  getProducts,
  initialLineItemState,
  isShipmentFinished,
} from './src/records';
export {convertOptionsToSelectedOptions} from './src/selected-options';
export {
  checkCurrentAddress,
  getCurrentOrder,
  getIsCartServiceOrder,
  getIsCheckoutElsewhere,
  getIsCurrentOrderBusy,
  getLastShipAddress,
  getLineItemsFromEnv,
  getOrderAddressInfo,
  getOrderAnalyticParams,
  isCreateError,
  makeProvideEnv,
} from './src/selectors';
export type {Shipment as CurrentShipment} from './src/shipments';
export {
  calculateAdultTotal,
  checkIsAdult,
  getCartType,
  getCurrentShipments,
  getFirstCurrentShipment,
  getOrderShipmentNumber,
  getOrderVertical,
  getShipmentVertical,
  getShippingMethodOfStore,
  hasAdultShipment,
  hasPrescriptionDrugShipment,
  hasRTEShipment,
} from './src/shipments';
export type {
  CurrentOrder,
  LineChangesEvent,
  LocalLineItem,
  SavedLineChange,
  State as CurrentOrderState,
} from './src/state';
export {ECurrentOrderState} from './src/state';
export {getStoreInfoSummaryRec} from './src/stores-in-cart';
export {transferOrder} from './src/transfer-order';
