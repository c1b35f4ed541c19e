import {randomBytes} from 'node:crypto';
import type {Account} from '../accounts';

export interface SubscriptionPayment {
  /** Also the key in the address of the payment page. */
  id: string;
  accountId: string;
  /** The address that the payment page returns to. */
  returnUrl: string;
  /** Set when the customer has pressed a button. `late` takes some minutes. */
  outcome?: 'paid' | 'late' | 'refused';
}

export const createSubscriptionPayments = () => {
  const payments = new Map<string, SubscriptionPayment>();
  return {
    startPayment({id: accountId}: Pick<Account, 'id'>, returnUrl: string): SubscriptionPayment {
      const payment = {id: randomBytes(18).toString('base64url'), accountId, returnUrl};
      payments.set(payment.id, payment);
      return payment;
    },
    find: (id: string) => payments.get(id),
  };
};
