import {randomBytes} from 'node:crypto';
import type {Account} from '../accounts';

export interface SubscriptionPayment {
  /** The key to the page on which it is paid. */
  id: string;
  accountId: string;
  /** Where the page leads back to. */
  back: string;
  /** Once the customer has pressed; a late one takes some minutes. */
  outcome?: 'paid' | 'late' | 'refused';
}

export const createSubscriptionPayments = () => {
  const payments = new Map<string, SubscriptionPayment>();
  return {
    begin({id: accountId}: Pick<Account, 'id'>, back: string): SubscriptionPayment {
      const payment = {id: randomBytes(18).toString('base64url'), accountId, back};
      payments.set(payment.id, payment);
      return payment;
    },
    find: (id: string) => payments.get(id),
  };
};
