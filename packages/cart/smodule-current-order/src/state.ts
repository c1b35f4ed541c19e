import type {DeliveryAddress, ShipLoss} from '@lmco/cart-service';
import type {Product} from '@lmco/smodule-products';
import type {OrderOperation, ShipmentOperation} from './messages';
import type {CurrentOrderDTO, LineItemDTO} from './order/server';

export const ECurrentOrderState = {
  /** A stored order is being compared with the server. */
  Initialization: 'initialization',
  InitializationError: 'initializationError',
  Creating: 'creating',
  CreateError: 'createError',
  /** A guest's order is being merged into the account's. */
  Merging: 'merging',
  MergeError: 'mergeError',
  Ready: 'ready',
  Empty: 'empty',
} as const;

/** A new order is being moved to the customer's address. Other modules see this state as `Creating`. */
export const TRANSFERING = 'transfering';

export type StateType = (typeof ECurrentOrderState)[keyof typeof ECurrentOrderState] | typeof TRANSFERING;

export type Subscriber = {readonly moduleId: string; readonly resultMsg: string};

export const SUBSCRIPTIONS = [
  'lineItems',
  'order',
  'shipment',
  'recieveLineItems',
  'receiveDeleteShipment',
  'beforeUpdateLineItems',
  'orderIsFree',
] as const;
export type Subscription = (typeof SUBSCRIPTIONS)[number];

/** A line as the server has stored it. */
export type OrderLine = Omit<LineItemDTO, 'product'> & {
  readonly product: Product;
  readonly productId: number;
  readonly priceType: string;
};
export type SelectedOptions = LineItemDTO['selectedOptions'];

type Shipment = Omit<CurrentOrderDTO['shipments'][number], 'lineItems'> & {
  readonly lineItems: readonly OrderLine[];
};

/** The order that the customer is putting together. */
export type CurrentOrder = Omit<CurrentOrderDTO, 'shipments'> & {
  readonly shipments: readonly Shipment[];
  /** Whether it was loaded for a guest. */
  readonly isAnonymous?: boolean;
  /** Whether the cart service has created it for a checkout. Then `uuid` is that of the cart. */
  readonly isFromCartService?: boolean;
  readonly isCartServiceEnabled?: boolean;
  /**
   * Stores where the customer wants to collect. The server doesn't return them as long as the order has no
   * products of theirs.
   */
  readonly collectedFrom?: readonly number[] | undefined;
};

/** A line as the customer sees it on the screen. */
export type LocalLineItem = {
  readonly productId: number;
  readonly storeId: number;
  readonly retailerSku: string;
  readonly packs: number;
  readonly quantity: number;
  readonly unitQuantity: number;
  readonly total: number;
  readonly discount: number;
  readonly priceType: string;
};

/** The outcome of a change of one line. */
export type LineChange = {
  readonly entityID: number;
  readonly storeId: number;
  readonly retailerSku: string;
  readonly productId: number;
  readonly options: readonly {readonly optionGroupId: string; readonly productSku: string}[];
  readonly packsCount: {readonly prev: number; readonly next: number};
};
/** The server has stored the change. */
export type SavedLineChange = LineChange & {readonly lineItemUUID: string};
/** Lines have changed on the screen, or a change was undone. */
export type LineChangesEvent = {
  readonly refused?: LineChange & {readonly error: string | undefined};
  /** The product has no store or SKU, so no order can take it. */
  readonly wrongProduct?: {readonly productId: string; readonly reason: string};
};

/** The new price of a changed line, with its store. `productId` identifies the line with its options. */
export type PriceExtra = {readonly storeId: number; readonly productId: string; readonly total: number};

export type LineItemOperation = {
  /** How many packs the server should have in the end. */
  readonly packs: number;
  readonly retries: number;
  readonly priceExtra: PriceExtra;
  readonly retailerSku: string;
  readonly source?: string | undefined;
};

/** Operations that wait or run: ids of changed lines, and of operations on the whole order. */
export type OperationBlock = {
  readonly operations: ReadonlySet<number>;
  readonly lineItemOperations: ReadonlyMap<number, LineItemOperation>;
  readonly orderOperations: ReadonlyMap<number, OrderOperation>;
  readonly shipmentsOperations: ReadonlyMap<number, ShipmentOperation>;
};

export type Entities = {
  readonly lastID: number;
  readonly lineItems: ReadonlyMap<number, LocalLineItem>;
  readonly serverLineItems: ReadonlyMap<number, OrderLine>;
  readonly options: ReadonlyMap<number, SelectedOptions>;
  /** Lines by product. A product has a line for each choice of options. */
  readonly productsIndex: ReadonlyMap<number, ReadonlySet<number>>;
  readonly lineItemToEntityId: ReadonlyMap<number, number>;
  readonly pending: OperationBlock;
  readonly inProcess: OperationBlock;
};

/** The price of each line in roubles, by store and by line. */
export type OptimisticTotals = Readonly<Record<string, Readonly<Record<string, number>>>>;

export type Data = {
  readonly order?: CurrentOrder | undefined;
  /** In roubles. */
  readonly total: number;
  /** The delivery address of the order, or of the next one. */
  readonly lastShipAddress?: DeliveryAddress | undefined;
  readonly initialShipAddress?: DeliveryAddress | undefined;
  readonly isAuthorized: boolean;
  /** Whether the stored data has been read. Until then it isn't known whether there is an order. */
  readonly isStorageRead: boolean;
  /** Whether choices are being collected. Those of the same moment are sent together. */
  readonly isBatchingChoices?: boolean | undefined;
  readonly optimisticStateByStoreId: OptimisticTotals;
  readonly entities: Entities;
  readonly subscribers: Readonly<Record<Subscription, readonly Subscriber[]>>;
  readonly isNewSnippetsEnabled: boolean;
  readonly error?: Error | undefined;
  readonly orderChanged?: boolean | undefined;
  /** `undefined` while a check is running. */
  readonly losses?: readonly ShipLoss[] | Error | undefined;
  /** The latest check. Responses to earlier ones are ignored. */
  readonly lossesCheck?: number | undefined;
  /**
   * Whether another checkout has begun with other products since, in another tab or on another phone. The
   * server now uses the order's number for those products, and this state has the last known data of the
   * previous ones.
   */
  readonly isCheckoutElsewhere?: boolean;
  /**
   * Whether the address belongs to a customer who has signed out. The device doesn't store it until the guest
   * uses it.
   */
  readonly hasPreviousCustomersAddress?: boolean;
  /**
   * Set while the address is still that of a previous customer. `account` means that another customer has
   * signed in, and the address is used until their own order has loaded.
   */
  readonly previousAddressUsedBy?: 'guest' | 'account' | undefined;
};

export type State = {readonly type: StateType; readonly data: Data};
