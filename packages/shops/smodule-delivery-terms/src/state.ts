import type {Invoker} from '@lmco/core-runtime';
import type {Point} from '@lmco/core-utils';
import type {ShippingMethod, StoreTermsSubscriber, TermsAnswer, TermsEntry} from './types';

/** A request on its way, with whoever waits for it. */
export type TermsRequest = {
  /** Only the answer to the latest request of a store counts. */
  readonly id: string;
  readonly storeId: number;
  /** The sum in the cart for which it asks. */
  readonly cartTotal: number;
  readonly invokers: readonly Invoker<TermsAnswer>[];
};

export type State = {
  readonly features: {readonly isStorageEnabled: boolean; readonly isCartServiceEnabled: boolean};
  /** How, and where, the cart's goods go. */
  readonly currentShippingMethod: ShippingMethod;
  readonly currentAddress: Point;
  /** By the same keys as the entries. */
  readonly dcsRequests: Readonly<Record<string, TermsRequest>>;
  readonly storeSubscribers: readonly StoreTermsSubscriber[];
  /** How the goods of the stores that somebody follows go: each store's part of the cart has a way of its own. */
  readonly followedMethods: Readonly<Record<number, ShippingMethod>>;
  /** What is known at the present address. */
  readonly stores: Readonly<Record<string, TermsEntry>>;
};

/** "1234#by_courier" */
export const genMapKey = (storeId: number | string, shippingMethod: ShippingMethod): string =>
  `${storeId}#${shippingMethod}`;
