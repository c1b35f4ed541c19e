import {type Account, accountIdOf} from '../accounts';
import type {ServiceContext} from '../context';
import {allCustomers} from './customers';

const DAY_MS = 24 * 60 * 60_000;

export interface Subscription {
  kind: 'prime_basic' | 'prime_plus';
  startAt: number;
  expiresAt: number;
}

/** The group's paid subscription: who has it, and until when. */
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
  return {
    of: ({id}: Pick<Account, 'id'>): Subscription | undefined => {
      const subscription = subscriptions.get(id);
      return subscription && subscription.expiresAt > now() ? subscription : undefined;
    },
    begin: ({id}: Pick<Account, 'id'>, kind: Subscription['kind'] = 'prime_basic') =>
      void subscriptions.set(id, {kind, startAt: now(), expiresAt: now() + 30 * DAY_MS}),
  };
};
