export {
  isDeliveryWindowExpressOrOnDemand,
  isDeliveryWindowInfoExpressOrOnDemand,
  isDeliveryWindowPickUp,
  isNextDeliveryExpressOrOnDemand,
  ZodDeliveryWindow,
} from '@lmco/smodule-current-order';
export {ENextDeliveryKind} from '@lmco/smodule-stores';
export {
  newDeliveryDatesPublicApi,
  selectIsNewSlotsLoadingFromStateProvider,
  selectIsSlotReplaced,
  selectIsSlotSaving,
  selectIsSurgeFromStateProvider,
  selectPickupHours,
  selectPickupInstruction,
} from './src/api';
export {getDeliverySlotsLoadedEffect} from './src/events';
export type {ShippingRateSelectFlags} from './src/ids';
export {definitionId, deliveryDates, FORM_FIELD_KEY, SHIPPING_RATE_SELECT} from './src/ids';
export {makeDeliverySlotPressed} from './src/messages';
export type {
  FullShippingRatesAnswer,
  ShippingRate,
  ShippingRatesAnswer,
} from './src/server';
export {
  EDeliveryRateType,
  FullShippingRatesResponseSchema,
  ShippingRateHttpResponseSchema,
  ZodFullShippingRatesResponse,
  ZodShippingRateHttpResponseSchema,
} from './src/server';
export {
  convertShippingRateToDeliverySlot,
  dayOfWindow,
  daysUntil,
  describeDay,
  describeDayFully,
  getDeliveryPrice,
  isAfterToday,
  withZone,
} from './src/slots';
export type {DeliverySlot} from './src/state';
