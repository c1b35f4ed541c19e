import type {LegacyExtendedCart} from '@lmco/cart-service';

/** Whom to tell, and by which message. */
export type Subscriber = {readonly moduleId: string; readonly msg: string};

export const SUBSCRIPTIONS = ['extendedCart', 'clusters', 'startCheckout', 'RTE'] as const;
export type Subscription = (typeof SUBSCRIPTIONS)[number];

export type State = {
  /** In error nothing could be loaded; a cart that couldn't be renewed still shows. */
  readonly type: 'INIT' | 'LOADING' | 'READY' | 'ERROR';
  readonly data: {
    readonly subscribers: Readonly<Record<Subscription, readonly Subscriber[]>>;
    readonly cart?: LegacyExtendedCart | undefined;
    readonly isRefreshing?: boolean | undefined;
    /** The cart has changed since it was asked for. */
    readonly isOutdated?: boolean | undefined;
  };
};

export const initialState: State = {
  type: 'INIT',
  data: {subscribers: {extendedCart: [], clusters: [], startCheckout: [], RTE: []}},
};
