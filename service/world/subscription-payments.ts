import {randomBytes} from 'node:crypto';
import type {Account} from '../accounts';

/** `late` is paid, and reaches the subscription only when it has been asked for a few times. */
type Outcome = 'paid' | 'late' | 'refused';

export interface SubscriptionPayment {
  /** The key to the page on which it is paid, and later to the subscription. */
  id: string;
  accountId: string;
  /** Where the page leads back to. */
  back: string;
  outcome?: Outcome;
  /** How often the app has asked for the subscription since. */
  asked: number;
}

/** The first two times a late payment isn't there yet. */
const LATE_AFTER = 3;

export const createSubscriptionPayments = () => {
  const payments = new Map<string, SubscriptionPayment>();
  return {
    begin({id: accountId}: Pick<Account, 'id'>, back: string): SubscriptionPayment {
      const payment = {id: randomBytes(18).toString('base64url'), accountId, back, asked: 0};
      payments.set(payment.id, payment);
      return payment;
    },
    find: (id: string) => payments.get(id),
    /** Whether the subscription may begin now; nothing where nobody has paid. */
    ask({id: accountId}: Pick<Account, 'id'>, id: string): boolean | undefined {
      const payment = payments.get(id);
      if (payment?.accountId !== accountId || !payment.outcome || payment.outcome === 'refused')
        return undefined;
      payment.asked++;
      return payment.outcome === 'paid' || payment.asked >= LATE_AFTER;
    },
  };
};
