import type {DeliveryAddress, ShipLoss} from '@lmco/cart-service';
import type {AppStateChange} from '@lmco/core-device';
import type {Invoker, MessageOf} from '@lmco/core-runtime';
import {m} from '@lmco/core-runtime';
import type {StoredText} from '@lmco/core-storage';
import type {HttpAnswer} from '@lmco/smodule-http';
import type {InternetStatus} from '@lmco/smodule-net-info';
import type {Product} from '@lmco/smodule-products';
import type {LineItemAnswer, OrderAnswer} from './order/server';
import type {CurrentOrder, PriceExtra, Subscriber, Subscription} from './state';

/** The module that receives the outcome of a command: nothing if it succeeded, otherwise `{error}`. */
export type Caller = {readonly id: string; readonly respondMsg: string};
type Called = {readonly caller?: Caller | undefined};

export type TransferParams = {
  readonly address: DeliveryAddress;
  readonly shippingMethodKind: string;
  readonly pickupStoreId?: string | number | undefined;
  /** The retailer of the store, if it is known. */
  readonly retailerId?: string | undefined;
};
type Transfer = Called & {
  readonly transferParams: TransferParams;
  /** Whether the server already knows which retailer's products are meant. */
  readonly isRetailerKnown?: boolean;
};

/** Sent along with each request, so that the response can be matched with its operation. */
export type OrderExtra = {
  readonly operationId: number;
  readonly caused: string;
  readonly orderNumber?: string | undefined;
  /** Whether a customer was signed in when the request was sent. */
  readonly isAuthorized: boolean;
  readonly lastShipAddress?: DeliveryAddress | undefined;
  /** Whether the request only tells the server which retailer the operation is about. */
  readonly isOnlyNamingRetailer?: boolean;
};
export type LineExtra = {
  readonly entityID: number;
  readonly orderNumber: string;
  readonly isDeleted: boolean;
  /** How many packs more than the server had. */
  readonly packsExtra: number;
  readonly priceExtra: PriceExtra;
};
export type ShipmentExtra = {readonly operationId: number; readonly shipmentNumber: string};

type OrderReceived = HttpAnswer<OrderAnswer, OrderExtra>;

const ATTRIBUTES = '4/UPDATE_ORDER_ATTRIBUTES';

type Attributes = {
  readonly attributes: Readonly<Record<string, unknown>>;
  readonly caller: readonly Caller[];
};

export const msgs = m.messages({
  // Commands from other modules.
  CREATE_ORDER: m.payload<Called & {readonly address?: DeliveryAddress | undefined}>(),
  SYNC_ORDER: m.payload<
    Called & {readonly invoker?: Invoker<{readonly error?: Error | undefined}> | undefined}
  >(),
  MERGE_ORDER: m.payload<Called & {readonly uuid: string}>(),
  TRANSFER_ORDER: m.payload<Transfer>(),
  UPDATE_ADDRESS: m.payload<Transfer>(),
  /** `parts` has the separate changes if several are sent together. */
  [ATTRIBUTES]: m.payload<Attributes & {readonly parts?: readonly Attributes[]}>(),
  /** All choices of the same moment have been collected. */
  ATTRIBUTES_GATHERED: m.payload('void'),
  APPLY_PROMOTIONS: m.payload<Called & {readonly params: Readonly<Record<string, string | number>>}>(),
  REMOVE_PROMOTIONS: m.payload<Called & {readonly promotionCode: string}>(),
  UPDATE_COMPANY: m.payload<Called & {readonly companyId: string | number | null; readonly sync: boolean}>(),
  CHECK_LOSSES: m.payload<Transfer>(),
  DELETE_SHIPMENT: m.payload<{readonly shipmentNumber: string}>(),
  DELETE_UNAVAILABLE_LINE_ITEMS: m.payload<{readonly shipmentNumber: string}>(),
  /** The product with its selected options, and its new number of packs. */
  UPDATE_LINE_ITEM: m.payload<{
    readonly product: Product;
    readonly packs: number;
    readonly source?: string | undefined;
    readonly sourceType?: string | undefined;
  }>(),
  MAX_ADD_LINE_ITEMS: m.payload<{readonly analyticParams?: Readonly<Record<string, unknown>> | undefined}>(),
  /** This order is placed, so it is no longer the one that the customer is putting together. */
  ORDER_PLACED: m.payload<{readonly order: CurrentOrder}>(),
  SET_ADDRESS: m.payload<{readonly address: DeliveryAddress}>(),
  ORDER_OPTIMISTIC_UPDATE: m.payload<{readonly order: CurrentOrder}>(),

  SUBSCRIBE: m.payload<Subscriber & {readonly to: Subscription}>(),
  UNSUBSCRIBE: m.payload<{readonly from: Subscription; readonly moduleId: string}>(),
  /** A subscriber no longer exists. */
  REMOVE_SUBSCRIBER_RECIEVE_LINE_ITEMS: m.payload<{readonly moduleID: string}>(),

  // Responses and events.
  CACHED_ORDER_READ: m.payload<StoredText>(),
  AUTH_CHANGED: m.payload<boolean>(),
  NETWORK_CHANGED: m.payload<InternetStatus>(),
  APP_STATE_CHANGED: m.payload<AppStateChange>(),
  RECIEVE_CREATE_ORDER: m.payload<OrderReceived>(),
  RECIEVE_ORDER: m.payload<OrderReceived>(),
  RECIEVE_MERGE_ORDER: m.payload<OrderReceived>(),
  RECIEVE_TRANSFER_ORDER: m.payload<OrderReceived>(),
  RECIEVE_ORDER_ATTRIBUTES: m.payload<OrderReceived>(),
  RECIEVE_APPLY_PROMOTIONS: m.payload<OrderReceived>(),
  RECIEVE_REMOVE_PROMOTIONS: m.payload<OrderReceived>(),
  RECEIVE_UPDATE_COMPANY: m.payload<OrderReceived>(),
  RECIEVE_LOSSES: m.payload<HttpAnswer<{readonly losses: readonly ShipLoss[]}, OrderExtra & Called>>(),
  RECIEVE_DELETE_SHIPMENT: m.payload<HttpAnswer<OrderAnswer, ShipmentExtra>>(),
  RECIEVE_DELETE_UNAVAILABLE_LINE_ITEMS: m.payload<HttpAnswer<OrderAnswer, ShipmentExtra>>(),
  RECIEVE_LINE_ITEM: m.payload<HttpAnswer<LineItemAnswer, LineExtra>>(),
});
export type Msg = MessageOf<typeof msgs>;

type MessageNamed<Type extends Msg['type']> = Extract<Msg, {readonly type: Type}>;

export type OrderOperation = MessageNamed<
  | 'CREATE_ORDER'
  | 'SYNC_ORDER'
  | 'MERGE_ORDER'
  | 'TRANSFER_ORDER'
  | 'UPDATE_ADDRESS'
  | typeof ATTRIBUTES
  | 'APPLY_PROMOTIONS'
  | 'REMOVE_PROMOTIONS'
  | 'UPDATE_COMPANY'
  | 'CHECK_LOSSES'
>;
export type ShipmentOperation = MessageNamed<'DELETE_SHIPMENT' | 'DELETE_UNAVAILABLE_LINE_ITEMS'>;

/** All operations of the order. */
export const MsgType = {
  CREATE_ORDER: 'CREATE_ORDER',
  SYNC_ORDER: 'SYNC_ORDER',
  MERGE_ORDER: 'MERGE_ORDER',
  TRANSFER_ORDER: 'TRANSFER_ORDER',
  UPDATE_ADDRESS: 'UPDATE_ADDRESS',
  UPDATE_ORDER_ATTRIBUTES: ATTRIBUTES,
  APPLY_PROMOTIONS: 'APPLY_PROMOTIONS',
  REMOVE_PROMOTIONS: 'REMOVE_PROMOTIONS',
  UPDATE_COMPANY: 'UPDATE_COMPANY',
  CHECK_LOSSES: 'CHECK_LOSSES',
  DELETE_SHIPMENT: 'DELETE_SHIPMENT',
  DELETE_UNAVAILABLE_LINE_ITEMS: 'DELETE_UNAVAILABLE_LINE_ITEMS',
  UPDATE_LINE_ITEM: 'UPDATE_LINE_ITEM',
  MAX_ADD_LINE_ITEMS: 'MAX_ADD_LINE_ITEMS',
} as const;

export const makeCreateOrderMsg = msgs.CREATE_ORDER;
export const makeMergeOrderMsg = msgs.MERGE_ORDER;
export const syncOrderMsg = msgs.SYNC_ORDER({});
