import type {AdditionalOrderParams} from './flags';

/** Returns the placed order that advertised products are added to. */
export const toPlacedOrder = (order: AdditionalOrderParams | undefined) =>
  order && {
    retailer: order.retailer,
    currentOrderNumber: order.currentOrderNumber,
    deliveryWindowInfo: order.deliveryWindowInfo ?? undefined,
    shipmentId: order.id,
    shipmentNumber: order.number,
  };
