import type {Invoker} from '@lmco/core-runtime';
import type {LoyaltyDTO} from './server';

/** How the customer stands in a programme. */
export type Loyalty = LoyaltyDTO & {readonly isFetchingBalance?: boolean | undefined};

export type LoyaltyEvent = 'onOlvaLoyaltyStatusChange' | 'onOlvaLoyaltyBalanceChange';

export type LoyaltySubscriber = {readonly moduleId: string; readonly resultMsg: string};

export type Subscribers = Readonly<Record<LoyaltyEvent, readonly LoyaltySubscriber[]>>;

export const getEmptySubscribers = (): Subscribers => ({
  onOlvaLoyaltyStatusChange: [],
  onOlvaLoyaltyBalanceChange: [],
});

type Kept = {
  readonly subscribers: Subscribers;
  /** Whoever waits for the list to be asked for again. */
  readonly invokers: readonly Invoker<undefined>[];
};

export type State =
  | {readonly type: 'UNAUTHORIZED' | 'LOADING' | 'REFETCHING' | 'ERROR'; readonly data: Kept}
  | {readonly type: 'LOADED'; readonly data: Kept & {readonly loyalties: readonly Loyalty[]}};

export const updateLoyaltiesById = (
  loyalties: readonly Loyalty[],
  loyaltyId: string,
  patch: Partial<Loyalty>,
): readonly Loyalty[] =>
  loyalties.map(loyalty => (loyalty.loyaltyId === loyaltyId ? {...loyalty, ...patch} : loyalty));
