import type {Product} from '@lmco/smodule-products';

/** When a placed shipment arrives, in the time zone of the store. */
export type PlacedWindow = {
  readonly startsAtRetailerTimezone?: string | null | undefined;
  readonly endsAtRetailerTimezone?: string | null | undefined;
};

type Company = {readonly id: number; readonly name?: string | null | undefined};

/** Who pays for a placed order: `null` means the customer, and `undefined` means that it is unknown. */
type Payer = {readonly company?: Company | null | undefined};

export type PlacedRetailer = {readonly id?: number; readonly name?: string | null | undefined};

/** A placed shipment that more products can be added to. The cards of active orders have the same shape. */
export type AdditionalOrderItem<Window = PlacedWindow> = Payer & {
  readonly id?: number | string | undefined;
  readonly number: string;
  readonly orderNumber: string;
  readonly storeId?: number | null | undefined;
  readonly deliveryWindowInfo?: Window | Record<string, never> | undefined;
  readonly retailer?: PlacedRetailer | undefined;
};

/** The order that products are added to, as product screens and cards receive it. */
export type AdditionalOrderParams = Payer & {
  readonly retailer?: unknown;
  readonly currentOrderNumber?: string | undefined;
  readonly deliveryWindowInfo?: PlacedWindow | undefined;
  readonly shipmentId?: string | number | undefined;
  readonly shipmentNumber?: string | undefined;
};

export const toOrderParams = (item: AdditionalOrderItem): AdditionalOrderParams => ({
  retailer: item.retailer,
  currentOrderNumber: item.orderNumber,
  deliveryWindowInfo: item.deliveryWindowInfo,
  shipmentId: item.id,
  shipmentNumber: item.number,
  company: item.company,
});

/** Where and how a product was pressed, for analytics. */
export type PressAnalytics = Readonly<Record<string, unknown>>;

export type AdditionalStackParams = {
  readonly storeId: number;
  readonly retailer?: PlacedRetailer | undefined;
  readonly shipmentId?: number | undefined;
  readonly shipmentNumber: string;
  readonly orderId: string;
  readonly needToFetchOrder?: boolean | undefined;
  readonly vertical?: string | undefined;
};

export type AddToOrderParams = AdditionalOrderParams & {
  readonly product: Product;
  /** The company that pays for the order. `null` means the customer. */
  readonly companyId: number | null;
  /** The payer as text. */
  readonly payer?: string | undefined;
  readonly analyticsParams?: PressAnalytics | undefined;
  readonly startsAt?: string | null | undefined;
  readonly endsAt?: string | null | undefined;
};

type Shipment<Window> = {
  readonly id?: number | undefined;
  readonly number: string;
  readonly storeId?: number | undefined;
  readonly store?: {readonly id: number} | null | undefined;
  readonly retailer?: PlacedRetailer | undefined;
  readonly deliveryWindow?: Window | null | undefined;
};

/** Describes a placed shipment. The times of an order are already in the time zone of its store. */
export const createAdditionalOrderItemFromShipmentItem = <
  Window extends {readonly startsAt: string; readonly endsAt: string},
>(
  {id, number, storeId, store, retailer, deliveryWindow}: Shipment<Window>,
  orderNumber: string,
) => ({
  id,
  number,
  orderNumber,
  storeId: store?.id ?? storeId,
  retailer,
  deliveryWindowInfo: deliveryWindow
    ? {
        ...deliveryWindow,
        startsAtRetailerTimezone: deliveryWindow.startsAt,
        endsAtRetailerTimezone: deliveryWindow.endsAt,
      }
    : {},
});
