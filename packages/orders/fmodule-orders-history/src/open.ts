import {OrderRepeatSource} from '@lmco/smodule-analytics';
import type {ActedShipment} from '@lmco/smodule-order-widgets';
import {openPlacedShipment} from '@lmco/smodule-order-widgets';
import type {HistoryShipment} from './server';
import {isOldHistoryShipment} from './state';

const PICKUP = 'pickup';

/** Returns the parameters of the order screen, including what it can show before its own response. */
export const getOrderScreenParams = (shipment: HistoryShipment) => {
  const isOld = isOldHistoryShipment(shipment);
  const retailer = isOld ? shipment.retailer : shipment.store.retailer;
  const {id, name, vertical, appearance} = retailer;
  const orderId = isOld ? shipment.order.number : shipment.orderNumber;
  const shippingMethodKind = (isOld ? shipment.order : shipment).shippingMethodKind ?? undefined;
  const timeText = shipment.deliveryInfo?.timeText;
  return {
    orderId,
    order: {number: orderId, shippingMethodKind},
    shipmentNumber: shipment.number,
    closeable: true,
    isPickup: shippingMethodKind === PICKUP,
    analyticsSource: OrderRepeatSource.OrdersHistory,
    cancelButtonClickedSource: OrderRepeatSource.OrdersHistory,
    repeatOrderAnalyticsSource: OrderRepeatSource.OrdersHistory,
    shipment: {
      number: shipment.number,
      state: isOld ? shipment.state : shipment.stateInfo.state,
      stateName: isOld ? shipment.stateName : shipment.stateInfo.name,
      // The text depends on whether a courier brings the order or the customer picks it up, so it is left out
      // until that is known.
      deliveryInfo: shippingMethodKind ? {timeText, titleText: null, warningText: null} : undefined,
      review: shipment.userActions?.review,
      vertical: vertical ?? undefined,
      retailer: {id, name, slug: '', appearance},
    },
  };
};

export const openShipment = (shipment: HistoryShipment) => openPlacedShipment(getOrderScreenParams(shipment));

/** Returns the shipment for an action: adding products, a rating, or tips. */
export const getAdditionalOrder = (shipment: HistoryShipment): ActedShipment => ({
  shipmentNumber: shipment.number,
  orderNumber: isOldHistoryShipment(shipment) ? shipment.order.number : shipment.orderNumber,
  source: OrderRepeatSource.OrdersHistory,
  item: {...shipment, storeId: Number(shipment.store?.id) || undefined},
});
