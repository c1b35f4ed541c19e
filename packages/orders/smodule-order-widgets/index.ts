export type {ActedShipment, OrderActionKind} from './src/actions';
export {hasOrderAction, openOrderAction, prepareOrderAction, regOrderAction} from './src/actions';
export {
  ACTIVE_CLAIM_MSG_PREFIX,
  activeClaimMsgs,
  hasClaimsLoadedData,
  isActiveClaimsLoading,
  needToInitiallyLoadActiveClaims,
} from './src/active-claims';
export type {WidgetSource} from './src/analytics';
export {
  mapDeliveryKindToShipmentType,
  mapShipmentStatusSeenAnalyticsParams,
  mapWidgetSourceToShipmentStatusSeenSource,
} from './src/analytics';
export {
  makeSpawnOrderWidgetsModule,
  publicOrderWidgetsApi,
  publicOrderWidgetsDeprecatedApi,
  spawnOrderWidgetsModule,
} from './src/api';
export {getBottomSlotType, selectIsOrderUnderWay, selectorActiveOrderWidgetCarousel} from './src/carousel';
export {fetchActiveClaims, updateActiveClaims} from './src/claims-request';
export {orderWidgets, orderWidgetsInstanceModuleId, orderWidgetsModuleId} from './src/ids';
export {
  EMsgType,
  makeAddOrderWidgetsStateTypeSubscriberMsg,
  makeAddOrderWidgetsSubscriberMsg,
  makeFetchOrderWidgetsMsg,
  makeRemoveOrderWidgetsStateTypeSubscriberMsg,
  makeRemoveOrderWidgetsSubscriberMsg,
  msgs as orderWidgetsMsgs,
} from './src/messages';
export {getLinkedOrderFlags, openPlacedShipment} from './src/open-order';
export {ORDER_LINE_HEIGHT, savedOrdersHeight, saveHeight} from './src/reserved-height';
export type {WidgetCard} from './src/selectors';
export {getSelector} from './src/selectors';
export {
  NewOrderWidgetResponseHttpSchema,
  OrderWidgetResponseHttpSchema,
  ReatailerForWidgetOrderSchema,
} from './src/server';
export type {OrderRateType, OrderWidget, State as OrderWidgetsState} from './src/state';
export {getOrderRateType} from './src/state';
