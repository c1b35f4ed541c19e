import type {Effects, Env} from '@lmco/core-runtime';
import {none} from '@lmco/core-runtime';
import {differenceInMinutes, toNotNanNumberOrZero} from '@lmco/core-utils';
import {ECheckoutSlotMessageShownMessageMeaning, publicAnalyticsApi} from '@lmco/smodule-analytics';
import type {CurrentOrder} from '@lmco/smodule-current-order';
import {
  getCartType,
  getCurrentOrderFromEnv,
  getCurrentShipments,
  getFirstCurrentShipment,
  getOrderVertical,
  getShipmentVertical,
} from '@lmco/smodule-current-order';
import {dateFormatter} from '@lmco/utils-formatters';
import type {PharmPickupInfo, ShippingRate} from './server';
import {getErrorDescription} from './slots';
import {getFromNowToStoreTime, isStoreOpen} from './store-time';

const GROCERY = 'grocery';

type Order = CurrentOrder | undefined;

const track = (eventName: string, eventData: Readonly<Record<string, unknown>>): Effects =>
  publicAnalyticsApi.trackEvent({eventName, eventData});

const getDeliveryMethod = (order: Order) =>
  order?.shippingMethodKind === 'by_courier' ? 'courier' : 'pickup';

const toSlotInfo = ({totalValue, deliveryWindow}: ShippingRate, now: number) => ({
  deliveryCost: totalValue,
  deliveryTime: differenceInMinutes(deliveryWindow.startsAt, now),
  slotId: deliveryWindow.id,
});

/** For a checkout that requests the time slots itself. */
export const getDeliverySlotsLoadedEffect = ({
  env,
  shippingRates,
  pharmPickupInfo = {},
}: {
  readonly env: Env;
  readonly shippingRates: readonly ShippingRate[];
  readonly pharmPickupInfo?: Partial<PharmPickupInfo> | undefined;
}): Effects => {
  const order = getCurrentOrderFromEnv(env);
  const {todayStartsAt, todayEndsAt} = pharmPickupInfo;
  return track('Checkout Delivery Slots Loaded', {
    slotsInfo: shippingRates.map(rate => toSlotInfo(rate, env.currentTime)),
    shippingMethod: getDeliveryMethod(order),
    retailerVertical: getOrderVertical(order) ?? GROCERY,
    ...(todayStartsAt && {storeStartTime: dateFormatter.getTime(todayStartsAt)}),
    ...(todayEndsAt && {storeEndTime: dateFormatter.getTime(todayEndsAt)}),
    isOpenStore: isStoreOpen(pharmPickupInfo, env.currentTime),
    fromNowToStoreTime: getFromNowToStoreTime(pharmPickupInfo, env.currentTime),
  });
};

export const makeDeliverySlotsLoadedFx = (
  env: Env,
  rates: readonly ShippingRate[],
  selectedRate: ShippingRate,
  nearestId: number,
): Effects => {
  const order = getCurrentOrderFromEnv(env);
  const describeRate = (rate: ShippingRate) => ({
    ...toSlotInfo(rate, env.currentTime),
    isNearestSlot: rate.deliveryWindow.id === nearestId,
  });
  return track('Checkout Delivery Slots Loaded', {
    slotsInfo: rates.map(describeRate),
    selectedSlotInfo: describeRate(selectedRate),
    shippingMethod: getDeliveryMethod(order),
    retailerVertical: getShipmentVertical(getFirstCurrentShipment(order)) ?? GROCERY,
  });
};

export const makeDeliverySlotSelectedFx = ({
  order,
  selectedRate,
  shipmentNumber,
  firstSlotId,
  isAutoSelected = false,
}: {
  readonly order: Order;
  readonly selectedRate: ShippingRate | undefined;
  readonly shipmentNumber: string;
  readonly firstSlotId: number;
  readonly isAutoSelected?: boolean;
}): Effects => {
  if (!order || !selectedRate) return none();
  const {deliveryWindow, deliveryCost = 0, isBoost} = selectedRate;
  const shipment = getFirstCurrentShipment(order);
  return track('Checkout Delivery Slot Selected', {
    cartType: getCartType(order),
    closestDeliveryTimeDisplayed: deliveryWindow.estimateMinutesMin,
    deliveryTimeRightBound: deliveryWindow.estimateMinutesMax,
    deliveryCost,
    deliveryWindow: deliveryWindow.id,
    deliveryWindowEstimateType: deliveryWindow.estimateSource,
    isAutoSelected,
    isNearestSlot: deliveryWindow.id === firstSlotId,
    orderNumber: order.number,
    retailerVertical: getShipmentVertical(shipment) ?? GROCERY,
    retailers: getCurrentShipments(order).map(({retailer}) => retailer.id),
    selectedRetailer: toNotNanNumberOrZero(shipment?.retailer.id),
    shipmentNumber,
    surge: isBoost,
  });
};

export const makeCheckoutSlotMessageShownFx = (
  env: Env,
  message: string,
  messageMeaning: ECheckoutSlotMessageShownMessageMeaning,
  isError = true,
): Effects =>
  track('Checkout Slot Message Shown', {
    retailerVertical: getOrderVertical(getCurrentOrderFromEnv(env)) ?? GROCERY,
    message,
    messageMeaning,
    isError,
  });

export const trackError = (env: Env, isRecoverable: boolean, isPickup: boolean): Effects =>
  makeCheckoutSlotMessageShownFx(
    env,
    getErrorDescription(isRecoverable, isPickup),
    isRecoverable
      ? ECheckoutSlotMessageShownMessageMeaning.НеПришлиИнтервалыДоставкиОжидаемЧтоПочинится
      : ECheckoutSlotMessageShownMessageMeaning.НеПришлиИнтервалыДоставкиЗнаемЧтоНеПочинится,
  );
