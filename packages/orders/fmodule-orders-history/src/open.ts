import {OrderRepeatSource} from '@lmco/smodule-analytics';
import type {ActedShipment} from '@lmco/smodule-order-widgets';
import {openPlacedShipment} from '@lmco/smodule-order-widgets';
import type {HistoryShipment} from './server';
import {isOldHistoryShipment} from './state';

const PICKUP = 'pickup';

/** What the order's page needs, and what it can show before its own answer comes. */
export const getOrderScreenParams = (shipment: HistoryShipment) => {
  const isOld = isOldHistoryShipment(shipment);
  const retailer = isOld ? shipment.retailer : shipment.store.retailer;
  const {id, name, appearance} = retailer;
  const orderId = isOld ? shipment.order.number : shipment.orderNumber;
  return {
    orderId,
    order: {number: orderId},
    shipmentNumber: shipment.number,
    closeable: true,
    isPickup: isOld && shipment.order.shippingMethodKind === PICKUP,
    analyticsSource: OrderRepeatSource.OrdersHistory,
    cancelButtonClickedSource: OrderRepeatSource.OrdersHistory,
    repeatOrderAnalyticsSource: OrderRepeatSource.OrdersHistory,
    shipment: {
      number: shipment.number,
      state: isOld ? shipment.state : shipment.stateInfo.state,
      stateName: isOld ? shipment.stateName : shipment.stateInfo.name,
      retailer: {id, name, slug: '', appearance},
    },
  };
};

export const openShipment = (shipment: HistoryShipment) => openPlacedShipment(getOrderScreenParams(shipment));

/** The shipment that goods are added to, that is rated or whose people get tips. */
export const getAdditionalOrder = (shipment: HistoryShipment): ActedShipment => ({
  shipmentNumber: shipment.number,
  orderNumber: isOldHistoryShipment(shipment) ? shipment.order.number : shipment.orderNumber,
  source: OrderRepeatSource.OrdersHistory,
  item: {...shipment, storeId: Number(shipment.store?.id) || undefined},
});
