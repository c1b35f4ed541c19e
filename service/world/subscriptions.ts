import {type Account, accountIdOf} from '../accounts';
import type {ServiceContext} from '../context';
import {allCustomers} from './customers';

const MINUTE_MS = 60_000;
const DAY_MS = 24 * 60 * MINUTE_MS;

/** So long a late payment takes by itself, and so long once the app has asked for it. */
const LATE_MS = 10 * MINUTE_MS;
const ASKED_MS = 2 * MINUTE_MS;

export interface Subscription {
  kind: 'prime_basic' | 'prime_plus';
  /** One that is paid for may be awaited until then. */
  startAt: number;
  expiresAt: number;
}

type Customer = Pick<Account, 'id'>;

/** The group's paid subscription: who has it or waits for it, and until when. */
export const createSubscriptions = ({now}: ServiceContext) => {
  const subscriptions = new Map<string, Subscription>(
    allCustomers.flatMap(customer => {
      const {subscription} = customer;
      if (subscription !== 'active' && subscription !== 'trial') return [];
      const days = subscription === 'active' ? 18 : 5;
      return [
        [
          accountIdOf(customer),
          {
            kind: subscription === 'active' ? 'prime_plus' : 'prime_basic',
            startAt: now() - (30 - days) * DAY_MS,
            expiresAt: now() + days * DAY_MS,
          } as const,
        ],
      ];
    }),
  );
  /** Has begun, or is awaited. */
  const find = ({id}: Customer): Subscription | undefined => {
    const subscription = subscriptions.get(id);
    return subscription && subscription.expiresAt > now() ? subscription : undefined;
  };
  const isAwaited = (customer: Customer): boolean => (find(customer)?.startAt ?? 0) > now();
  return {
    of: (customer: Customer): Subscription | undefined => (isAwaited(customer) ? undefined : find(customer)),
    isAwaited,
    /** Nobody pays for a second one beside it. */
    isTaken: (customer: Customer): boolean => find(customer) !== undefined,
    /** By itself, once it is paid for. */
    begin({id}: Customer, isLate: boolean) {
      const startAt = now() + (isLate ? LATE_MS : 0);
      subscriptions.set(id, {kind: 'prime_basic', startAt, expiresAt: startAt + 30 * DAY_MS});
    },
    hurry(customer: Customer) {
      const subscription = find(customer);
      if (subscription) subscription.startAt = Math.min(subscription.startAt, now() + ASKED_MS);
    },
  };
};
