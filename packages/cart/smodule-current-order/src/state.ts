import type {DeliveryAddress, ShipLoss} from '@lmco/cart-service';
import type {Product} from '@lmco/smodule-products';
import type {OrderOperation, ShipmentOperation} from './messages';
import type {CurrentOrderDTO, LineItemDTO} from './order/server';

export const ECurrentOrderState = {
  /** A known order is compared with the service. */
  Initialization: 'initialization',
  InitializationError: 'initializationError',
  Creating: 'creating',
  CreateError: 'createError',
  /** A guest's order goes into that of the account. */
  Merging: 'merging',
  MergeError: 'mergeError',
  Ready: 'ready',
  Empty: 'empty',
} as const;

/** A new order is on its way to the customer's address. Others see it as `Creating`. */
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

/** A line as the service has noted it. */
export type OrderLine = Omit<LineItemDTO, 'product'> & {
  readonly product: Product;
  readonly productId: number;
  readonly priceType: string;
};
export type SelectedOptions = LineItemDTO['selectedOptions'];

type Shipment = Omit<CurrentOrderDTO['shipments'][number], 'lineItems'> & {
  readonly lineItems: readonly OrderLine[];
};

/** The order that is being put together. */
export type CurrentOrder = Omit<CurrentOrderDTO, 'shipments'> & {
  readonly shipments: readonly Shipment[];
  /** It was received for a guest. */
  readonly isAnonymous?: boolean;
  /** Made by the cart service for a checkout; then `uuid` is the cart's. */
  readonly isFromCartService?: boolean;
  readonly isCartServiceEnabled?: boolean;
  /** Stores where the customer means to come: as long as nothing is taken there, the service doesn't name them. */
  readonly collectedFrom?: readonly number[] | undefined;
};

/** A line as the customer has it on the screen. */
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

/** What became of a change of one line. */
export type LineNews = {
  readonly entityID: number;
  readonly storeId: number;
  readonly retailerSku: string;
  readonly productId: number;
  readonly options: readonly {readonly optionGroupId: string; readonly productSku: string}[];
  readonly packsCount: {readonly prev: number; readonly next: number};
};
/** The service has noted it. */
export type NotedLine = LineNews & {readonly lineItemUUID: string};
/** Lines have changed on the screen, or a change was taken back. */
export type LinesNews = {
  readonly refused?: LineNews & {readonly error: string | undefined};
  /** It doesn't say where it stands, so no order can take it. */
  readonly wrongProduct?: {readonly productId: string; readonly reason: string};
};

/** What a change adds to the sum of its store's goods; `productId` names the line with its options. */
export type PriceExtra = {readonly storeId: number; readonly productId: string; readonly total: number};

export type LineItemOperation = {
  /** What the service is to have of the line in the end. */
  readonly packs: number;
  readonly retries: number;
  readonly priceExtra: PriceExtra;
  readonly retailerSku: string;
  readonly source?: string | undefined;
};

/** What waits for its turn, or what runs: ids of lines with a change, and of changes of the whole order. */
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
  /** A product has a line for each choice of options. */
  readonly productsIndex: ReadonlyMap<number, ReadonlySet<number>>;
  readonly lineItemToEntityId: ReadonlyMap<number, number>;
  readonly pending: OperationBlock;
  readonly inProcess: OperationBlock;
};

/** What each line costs, in roubles, by store and by line. */
export type OptimisticTotals = Readonly<Record<string, Readonly<Record<string, number>>>>;

export type Data = {
  readonly order?: CurrentOrder | undefined;
  /** Roubles. */
  readonly total: number;
  /** Where the order goes, or would go. */
  readonly lastShipAddress?: DeliveryAddress | undefined;
  readonly initialShipAddress?: DeliveryAddress | undefined;
  readonly isAuthorized: boolean;
  /** The device has told what it keeps: until then nobody knows whether there is an order. */
  readonly isStorageRead: boolean;
  /** Choices are being made: those of one moment go to the service together. */
  readonly isGathering?: boolean | undefined;
  readonly optimisticStateByStoreId: OptimisticTotals;
  readonly entities: Entities;
  readonly subscribers: Readonly<Record<Subscription, readonly Subscriber[]>>;
  readonly isNewSnippetsEnabled: boolean;
  readonly error?: Error | undefined;
  readonly orderChanged?: boolean | undefined;
  /** Nothing while a check runs. */
  readonly losses?: readonly ShipLoss[] | Error | undefined;
  /** The latest check: others' answers count no more. */
  readonly lossesCheck?: number | undefined;
  /**
   * By the order's number the service speaks of another shop's goods: somebody has come to the checkout with them since, in
   * another tab or on another phone. What stands here is the last that is known of these.
   */
  readonly isCheckoutElsewhere?: boolean;
  /** A customer has signed out: the device keeps nothing of the place until a guest begins something there. */
  readonly isLeftBehind?: boolean;
  /**
   * The place is still that of a customer who is gone. Once somebody else has signed in (`account`) it holds until their own
   * order is there.
   */
  readonly formerPlace?: 'guest' | 'account' | undefined;
};

export type State = {readonly type: StateType; readonly data: Data};
