import type {Subscriber} from '@lmco/core-runtime';

export const MIN_CUTLERIES_AMOUNT = 1;
export const MAX_CUTLERIES_AMOUNT = 10;

export type CounterData = {
  /** By module id. */
  readonly subscriptions: Readonly<Record<string, Subscriber>>;
  /** 0 if the customer wants no cutlery. */
  readonly cutleriesAmount: number;
  readonly isAtMaximum: boolean;
  readonly isAtMinimum: boolean;
  readonly isEnabled: boolean;
  /** Whether the amount has changed since it was last sent. */
  readonly isChanged?: boolean | undefined;
  /** Whether the server hasn't responded yet. */
  readonly isWriting?: boolean | undefined;
};
export type State = {readonly type: 'LOADED'; readonly data: CounterData};

const describeAmount = (amount: number) => ({
  cutleriesAmount: amount,
  isAtMaximum: amount === MAX_CUTLERIES_AMOUNT,
  isAtMinimum: amount === MIN_CUTLERIES_AMOUNT,
  isEnabled: amount !== 0,
});

export const makeInitialState = (values: Partial<CounterData> = {}): State => ({
  type: 'LOADED',
  data: {subscriptions: {}, ...describeAmount(values.cutleriesAmount ?? 0), ...values},
});

export const counterUpdater = ({data}: State, values: Partial<CounterData>): State => ({
  type: 'LOADED',
  data: {...data, ...values, ...describeAmount(values.cutleriesAmount ?? data.cutleriesAmount)},
});

export const toOffState = (state: State): State => counterUpdater(state, {cutleriesAmount: 0});
