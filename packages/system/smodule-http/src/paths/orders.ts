import type {AddressParams} from './address-params';
import {stringifyAddressParams} from './address-params';
import type {Id, PathEntry, QueryRecord, Value} from './entry';
import {at, given, prepareArgs, query, withQuery} from './entry';
import type {TransferParams} from './transfer';
import {transfer} from './transfer';

// The current order.

export const Order = (orderNumber: string) => at`orders/${{orderNumber}}`;
/** The same order, as it would be for an address. */
export const OrderAt = (orderNumber: string, address: AddressParams) =>
  withQuery(Order(orderNumber), stringifyAddressParams(address));
export const CurrentOrder = () => at`orders/current`;
export const Orders = () => at`orders`;
export const OrderWithStore = (orderNumber: string) => at`orders/${{orderNumber}}/store`;
export const LineItems = () => at`line_items`;
export const UnavailableLineItemsForShipment = (shipmentNumber: string) =>
  at`shipments/${{shipmentNumber}}/unavailable_line_items`;
export const MergeCurrentOrder = (orderNumber: string) => at`orders/${{orderNumber}}/merge`;
export const TransferOrder = (orderNumber: string, params: TransferParams) =>
  transfer(at`orders/${{orderNumber}}/transfer_method`, params);
export const ChangeAddressOffersDifference = (orderNumber: string, params: TransferParams): PathEntry => ({
  ...transfer(at`orders/${{orderNumber}}/transfer_method/diff`, params),
  template: 'orders/{orderNum|string}/transfer_method/diff?{options|map}',
});
export const promos = {
  OrderPromotionByCode: (orderNumber: string, code: string) =>
    at`orders/${{orderNumber}}/promotions/${{code}}`,
  OrderPromotionsByPromoParams: (
    orderNumber: string,
    params: Readonly<Record<string, Value | null | undefined>>,
  ) => withQuery(at`orders/${{orderNumber}}/promotions`, prepareArgs(params)),
};
/** Adds products to a placed shipment: a single product, or all products in the cart from the same store. */
export const additionalOrder = {
  addProduct: (shipmentNumber: string) => at`shipments/${{shipmentNumber}}/additional_items`,
  mergeCart: (shipmentNumber: string) => at`shipments/${{shipmentNumber}}/merge`,
};
export const shipmentCutleryAmount = (shipmentNumber: string) => at`shipments/${{shipmentNumber}}/cutlery`;

// Checkout and payment.

/** Returns the day of an ISO time as written. Converting it to a `Date` could change the day. */
const dayOf = (isoDate: string | undefined): string | undefined => isoDate?.slice(0, 10);

export const checkout = {
  ShippingRates: (shipmentNumber: string, {date}: {readonly date?: string} = {}) =>
    query(at`shipments/${{shipmentNumber}}/shipping_rates`, {date: dayOf(date)}),
  FullShippingRates: (shipmentNumber: string, withOptions?: boolean) =>
    query(at`shipments/${{shipmentNumber}}/shipping_rates/full`, {withOptions}),
  ServiceRate: (shipmentNumber: string) => at`shipments/${{shipmentNumber}}/service_rate`,
  ReplacementPolicies: () => at`replacement_policies`,
};
export const OrderComplete = (orderNumber: string, isAsync: boolean) =>
  query(at`orders/${{orderNumber}}/completion`, {async: isAsync});
export const InstallmentStatus = (orderNumber: string, kind: string) =>
  at`orders/${{orderNumber}}/installments/${{kind}}`;
export const SortedPaymentInstrumentEntities = (
  orderNumber: string,
  {companyId}: {readonly companyId?: Id | null} = {},
) => query(at`orders/${{orderNumber}}/payment_tools`, {companyId});
export const card = {
  cards: () => at`credit_cards`,
  byId: (id: Id) => at`credit_cards/${{id}}`,
};
export const OlvaPay = {auth: () => at`olva_pay/authorization`};
export const UserDebts = {Check: () => at`user_debts/check`};

// Placed orders.

export const OrdersHistory = (args: {readonly page: number; readonly status?: string}) =>
  query(at`orders`, args);
export const PostOrdering = {
  ShipmentsHistory: ({page}: {readonly page: number}) => query(at`post-ordering/shipments`, {page}),
  ShipmentDetails: (shipmentNumber: string, source: string) =>
    query(at`post-ordering/shipments/${{shipmentNumber}}`, {source}),
  ShippingPerformers: (shipmentNumber: string) =>
    at`post-ordering/shipments/${{shipmentNumber}}/shipping_performers`,
  ShippingRates: (shipmentNumber: string, date: string) =>
    query(at`post-ordering/shipments/${{shipmentNumber}}/shipping_rates`, {date: dayOf(date)}),
  CheckChangeShippingRateAvailability: (shipmentNumber: string) =>
    at`post-ordering/shipments/${{shipmentNumber}}/shipping_rate/availability`,
  CompareShippingRates: (shipmentNumber: string) =>
    at`post-ordering/shipments/${{shipmentNumber}}/shipping_rate/comparison`,
  ChangeShippingRate: (shipmentNumber: string) =>
    at`post-ordering/shipments/${{shipmentNumber}}/shipping_rate`,
};
export const Postcheckout = {
  GetOrderWidgetsInfoNew: (params: QueryRecord = {}) => query(at`postcheckout/order_widgets`, params),
};
export const flexibleOrderCancellation = (shipmentNumber: string) =>
  at`shipments/${{shipmentNumber}}/cancellation`;
export const ShipmentState = (shipmentNumber: string) => at`shipments/${{shipmentNumber}}/state`;
export const RepeatOrderProducts = (
  shipmentNumber: string,
  {selectedStoreId}: {readonly selectedStoreId?: Id | null} = {},
) => query(at`shipments/${{shipmentNumber}}/repeat_products`, {selectedStoreId});
export const RepeatLastOrderProducts = () => at`orders/previous/products`;
export const orderReview = {
  Reviewable: (shipmentNumber: string) => at`separate_reviews/reviewable_shipment/${{shipmentNumber}}`,
  CreateRate: () => at`separate_reviews`,
};
export const tips = {
  Executors: (shipmentNumbers: readonly string[]) => query(at`tips/executors`, {shipmentNumbers}),
  /** The client chooses the id, so a request that is sent twice is still one transfer. */
  Transfer: (uuid: string) => at`tips/transfers/${{uuid}}`,
};
export const Refunds = (args: {
  readonly page?: number;
  readonly perPage?: number;
  readonly shipmentNumber?: string;
}): PathEntry => ({
  path: `post-ordering/refunds?${`${given('page', args.page)}${given('per_page', args.perPage)}${given('shipment_number', args.shipmentNumber)}`.slice(1)}`,
  template:
    'post-ordering/refunds?page={page|number}&per_page={per_page|number}&shipment_number={shipment_number|string}',
});
/** Reports that the customer has come to the store to collect an order. */
export const ShipmentArrival = (shipmentNumber: string) => at`shipments/${{shipmentNumber}}/arrival`;
