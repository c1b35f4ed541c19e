import type {Invoker} from '@lmco/core-runtime';
import type {Point} from '@lmco/core-utils';
import type {ShippingMethod, StoreTermsSubscriber, TermsAnswer, TermsEntry} from './types';

/** A pending request, with the invokers that wait for it. */
export type TermsRequest = {
  /** Only the response to the latest request of a store is used. */
  readonly id: string;
  readonly storeId: number;
  /** Cart amount that the terms are requested for. */
  readonly cartTotal: number;
  readonly invokers: readonly Invoker<TermsAnswer>[];
};

export type State = {
  readonly features: {readonly isStorageEnabled: boolean; readonly isCartServiceEnabled: boolean};
  /** Current delivery method and address of the cart. */
  readonly currentShippingMethod: ShippingMethod;
  readonly currentAddress: Point;
  /** With the same keys as `stores`. */
  readonly dcsRequests: Readonly<Record<string, TermsRequest>>;
  readonly storeSubscribers: readonly StoreTermsSubscriber[];
  /** Delivery methods of the stores with subscribers. Each store's part of the cart has its own method. */
  readonly subscribedMethods: Readonly<Record<number, ShippingMethod>>;
  /** Known terms for the current address. */
  readonly stores: Readonly<Record<string, TermsEntry>>;
};

/** Returns for example "1234#by_courier". */
export const genMapKey = (storeId: number | string, shippingMethod: ShippingMethod): string =>
  `${storeId}#${shippingMethod}`;
