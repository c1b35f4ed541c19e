import type {CartAddress} from './records';
import type {RteExtension} from './server';

/** Moves a retailer's products to this store, for delivery or pickup. */
export type StoreChoice = {
  readonly shippingMethodKind: string;
  readonly storeId: string;
  /** The retailer of the store, because the cart may not know it yet. */
  readonly retailerId?: string | undefined;
};
export type ClusterToDelete = {readonly clusterId: string};
export type ClustersToCheckout = {readonly clustersIds: readonly string[]};

/** An operation on the whole cart. They run one after another, in the order in which they were requested. */
export type Operation =
  | {
      readonly type: 'cart_creation';
      readonly payload: {readonly data: CartAddress};
      readonly requestId: number;
    }
  | {
      readonly type: 'change_address';
      /**
       * If `isDoorOnly` is true, only the apartment changes. The customer isn't asked about that, so it must
       * not move the cart to another building.
       */
      readonly payload: {readonly data: CartAddress; readonly isDoorOnly?: boolean};
      readonly requestId: number;
    }
  | {readonly type: 'change_store'; readonly payload: StoreChoice; readonly requestId: number}
  | {readonly type: 'merge_cart'}
  | {readonly type: 'delete_cluster'; readonly payload: ClusterToDelete; readonly requestId: number}
  | {
      readonly type: 'change_rte_extension';
      readonly payload: readonly RteExtension[];
      readonly requestId: number;
    }
  | {readonly type: 'go_to_checkout'; readonly payload: ClustersToCheckout; readonly requestId: number};

export type OperationOf<Type extends Operation['type']> = Extract<Operation, {readonly type: Type}>;

const FAILURE_EVENTS = {
  cart_creation: 'cart_create_failed',
  change_address: 'address_change_failed',
  change_store: 'store_change_failed',
  merge_cart: 'cart_merge_failed',
  delete_cluster: 'cluster_delete_failed',
  change_rte_extension: 'rte_extension_change_failed',
  go_to_checkout: 'go_to_checkout_failed',
} as const;

/** Returns the event that reports the failure of an operation. */
export const makeFailureEvent = (operation: Operation, error: Error) =>
  operation.type === 'merge_cart'
    ? {type: FAILURE_EVENTS[operation.type], payload: {error}}
    : {type: FAILURE_EVENTS[operation.type], payload: {error, requestId: operation.requestId}};

const OPERATION_NAMES: Readonly<Record<Operation['type'], string>> = {
  cart_creation: 'create cart',
  change_address: 'change address',
  change_store: 'change store',
  merge_cart: 'merge cart',
  delete_cluster: 'delete cluster',
  change_rte_extension: 'change cutlery',
  go_to_checkout: 'go to checkout',
};

/**
 * Returns the error message for an operation during a checkout. The cart can't change then, because the order
 * is already based on it.
 */
export const describeRefusal = (type: Operation['type']): string =>
  `Can't add ${OPERATION_NAMES[type]} operation because here is ${type === 'go_to_checkout' ? 'another ' : ''}go to checkout operation in the queue`;
