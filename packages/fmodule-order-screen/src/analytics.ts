import type {Effects, Env} from '@lmco/core-runtime';
import {none} from '@lmco/core-runtime';
import {toDate} from '@lmco/core-utils';
import {publicAnalyticsApi} from '@lmco/smodule-analytics';
import {getShipmentPerformersInfo, hasRefunds} from './rules';
import type {OrderInfoState, OrderScreenFlags} from './state';

const FAILED = 'failed';

// Awaits its feature: fmodule-flexible-order-cancellation. What it knows of cancelling joins the event then, and what
// the replacements chosen beforehand know.
export const makeTrackOrderInfoViewedEffect = (
  {data: {order, shipment, shipmentDetails}}: OrderInfoState,
  {flags, currentTime}: Pick<Env<OrderScreenFlags>, 'flags' | 'currentTime'>,
): Effects => {
  if (!order || !shipment) return none();
  const orderState = order.state ?? '';
  const deliveryLabel = shipment.stateDescription ?? '';
  const {startsAt = 0, endsAt = 0} = shipment.deliveryWindow ?? {};
  return publicAnalyticsApi.trackEvent({
    eventName: 'Order Info Viewed',
    eventData: {
      isMergeAvailable: shipment.merge?.possible ?? false,
      orderNumber: order.number,
      retailerId: shipment.retailer?.id,
      source: flags.analyticsSource,
      status: shipment.state,
      hasReturns: hasRefunds(shipmentDetails),
      orderState,
      deliveryLabel,
      timeToDelivery: shipment.deliveryInfo?.timeText ?? '',
      ...(orderState === FAILED && {orderProcessingFailedReason: deliveryLabel}),
      closestDeliveryTime: toDate(startsAt).toISOString(),
      isBeyondRightDeliveryBound: toDate(endsAt).getTime() < currentTime,
      ...getShipmentPerformersInfo(shipmentDetails?.performers ?? []),
    },
  });
};

export const events = {
  courierCallButtonClicked: ({data: {order, shipment}}: OrderInfoState): Effects =>
    publicAnalyticsApi.trackEvent({
      eventName: 'Courier Call Button Clicked',
      eventData: {orderNumber: order?.number, shipmentNumber: shipment?.number},
    }),
};
