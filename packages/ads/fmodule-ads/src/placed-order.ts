import type {AdditionalOrderParams} from './flags';

/** The placed order into which advertised goods go. */
export const toPlacedOrder = (order: AdditionalOrderParams | undefined) =>
  order && {
    retailer: order.retailer,
    currentOrderNumber: order.currentOrderNumber,
    deliveryWindowInfo: order.deliveryWindowInfo ?? undefined,
    shipmentId: order.id,
    shipmentNumber: order.number,
  };
