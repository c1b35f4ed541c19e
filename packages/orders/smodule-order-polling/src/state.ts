import type {Effects, Invoker} from '@lmco/core-runtime';

/** What subscribers receive about every order that is followed. */
export type OrderUpdate = {
  readonly orderNumber: string;
  readonly state: string;
  /** The order won't change any more, so polling has ended. */
  readonly isFinal: boolean;
};

export type OrderSubscriber = Invoker<OrderUpdate>;

export type Polling = {
  readonly orderNumber: string;
  /** The state that the subscribers already know. */
  readonly state?: string | undefined;
  /** Seconds between two requests, from the last response. */
  readonly ttl?: number | undefined;
  /** Number of failed requests since the last response. */
  readonly failures: number;
  /** The next request is far away, because there were no subscribers. */
  readonly isPolledSlowly?: boolean | undefined;
};

export type State = {
  readonly activePollings: readonly Polling[];
  readonly subscribers: readonly OrderSubscriber[];
  /** Saved effects by order number. */
  readonly orderCompletedEffects: Readonly<Record<string, Effects>>;
};

export const createInitialState = (overrides: Partial<State> = {}): State => ({
  activePollings: [],
  subscribers: [],
  orderCompletedEffects: {},
  ...overrides,
});
