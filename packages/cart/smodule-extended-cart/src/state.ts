import type {LegacyExtendedCart} from '@lmco/cart-service';

/** The module that receives the result, and the type of the message. */
export type Subscriber = {readonly moduleId: string; readonly msg: string};

export const SUBSCRIPTIONS = ['extendedCart', 'clusters', 'startCheckout', 'RTE'] as const;
export type Subscription = (typeof SUBSCRIPTIONS)[number];

export type State = {
  /** `ERROR` means that nothing could be loaded. A cart that couldn't be reloaded stays visible. */
  readonly type: 'INIT' | 'LOADING' | 'READY' | 'ERROR';
  readonly data: {
    readonly subscribers: Readonly<Record<Subscription, readonly Subscriber[]>>;
    readonly cart?: LegacyExtendedCart | undefined;
    readonly isRefreshing?: boolean | undefined;
    /** Whether the cart has changed since it was requested. */
    readonly isOutdated?: boolean | undefined;
  };
};

export const initialState: State = {
  type: 'INIT',
  data: {subscribers: {extendedCart: [], clusters: [], startCheckout: [], RTE: []}},
};
