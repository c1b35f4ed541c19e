/** A placed shipment into which more goods can go. Cards of orders under way have the same form. */
export type AdditionalOrderItem<Window = unknown> = {
  readonly id?: number | undefined;
  readonly number: string;
  readonly orderNumber: string;
  readonly storeId: number | undefined;
  readonly deliveryWindowInfo: Window | Record<string, never>;
};

type Shipment<Window> = {
  readonly id?: number | undefined;
  readonly number: string;
  readonly storeId?: number | undefined;
  readonly store?: {readonly id: number} | null | undefined;
  readonly deliveryWindow?: Window | null | undefined;
};

/** By the clocks of the shop stand the times as the order has them. */
export const createAdditionalOrderItemFromShipmentItem = <
  Window extends {readonly startsAt: string; readonly endsAt: string},
>(
  {id, number, storeId, store, deliveryWindow}: Shipment<Window>,
  orderNumber: string,
) => ({
  id,
  number,
  orderNumber,
  storeId: store?.id ?? storeId,
  deliveryWindowInfo: deliveryWindow
    ? {
        ...deliveryWindow,
        startsAtRetailerTimezone: deliveryWindow.startsAt,
        endsAtRetailerTimezone: deliveryWindow.endsAt,
      }
    : {},
});
