import type {Effects, Invoker} from '@lmco/core-runtime';

/** What subscribers hear, of every order that is followed. */
export type OrderNews = {
  readonly orderNumber: string;
  readonly state: string;
  /** Nothing more will happen to it, and nobody asks any longer. */
  readonly isFinal: boolean;
};

export type OrderSubscriber = Invoker<OrderNews>;

export type Polling = {
  readonly orderNumber: string;
  /** What whoever follows the order knows already. */
  readonly state?: string | undefined;
  /** Seconds between two questions, as the last answer had it. */
  readonly ttl?: number | undefined;
  /** Questions without an answer since the last one that had one. */
  readonly failures: number;
  /** The next question is far away, since nobody looked at the order. */
  readonly isUnwatched?: boolean | undefined;
};

export type State = {
  readonly activePollings: readonly Polling[];
  readonly subscribers: readonly OrderSubscriber[];
  /** By the order's number. */
  readonly orderCompletedEffects: Readonly<Record<string, Effects>>;
};

export const createInitialState = (overrides: Partial<State> = {}): State => ({
  activePollings: [],
  subscribers: [],
  orderCompletedEffects: {},
  ...overrides,
});
