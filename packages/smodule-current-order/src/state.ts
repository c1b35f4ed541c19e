import type {DeliveryAddress} from '@lmco/cart-service';
import type {ShipAddress} from '@lmco/core-utils';

export type Subscriber = {readonly moduleId: string; readonly resultMsg: string};

/** What others read of the order that is being put together. */
export type CurrentOrder = {
  readonly number: string;
  /** Of the cart from which it was made, when the cart service keeps that. */
  readonly uuid?: string;
  readonly isFromCartService?: boolean;
  readonly address?: (ShipAddress & {readonly [detail: string]: unknown}) | null;
  readonly shippingMethodKind: string;
  readonly vertical?: string;
  readonly shipments: readonly {
    readonly number: string;
    readonly storeId?: number;
    /** The one that the checkout is for. */
    readonly checkout?: boolean;
    readonly retailer: {readonly id: number; readonly slug: string; readonly name: string};
    readonly lineItems: readonly {
      readonly productId: number;
      readonly quantity: number;
      readonly total: number;
      readonly product: {readonly active: boolean};
    }[];
  }[];
};

export type State = {
  readonly type: 'Initialization' | 'Empty';
  readonly data: {
    // Awaits its feature: smodule-current-order itself, the cart while the cart service is off. Until then there is
    // no order, and the module keeps only where one would go.
    readonly order?: CurrentOrder;
    readonly lastShipAddress?: DeliveryAddress;
    /** What each line costs, in roubles, by store and by product. */
    readonly optimisticStateByStoreId?: Readonly<Record<string, Readonly<Record<string, number>>>>;
    readonly subscribers: {readonly order: readonly Subscriber[]; readonly shipment: readonly Subscriber[]};
  };
};

export const makeInitialState = (): State => ({
  type: 'Initialization',
  data: {subscribers: {order: [], shipment: []}},
});
