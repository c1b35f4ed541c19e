import {randomBytes} from 'node:crypto';
import type {ServiceContext} from '../context';
import type {PaymentRequest} from './payments';

/**
 * What a customer does on the bank's pages: add a card, confirm a payment with a code, or pay in the bank's
 * app or in instalments.
 */
export type VisitKind = 'card' | 'code' | 'bank_app' | 'instalments';
export type VisitState = 'open' | 'approved' | 'declined' | 'waiting' | 'replaced';

/** A visit to the bank's pages. Its id is part of their address, and is invalid once the visit has ended. */
export interface BankVisit {
  id: string;
  /** Consecutive number of the visit. */
  number: number;
  kind: VisitKind;
  accountId: string;
  /** Missing if nothing is paid. */
  payment?: PaymentRequest;
  state: VisitState;
  createdAt: number;
  updatedAt: number;
  /** Whether the app knows that the payment was declined. If so, the next press starts a new visit. */
  isDeclineReported: boolean;
}

/** After this time, an open bank page stops working. */
const PAGE_LIFETIME_MS = 30 * 60_000;

export const createBankVisits = (context: ServiceContext) => {
  const visits: BankVisit[] = [];

  const isOpen = ({state, createdAt}: BankVisit) =>
    state === 'open' && context.now() - createdAt < PAGE_LIFETIME_MS;

  return {
    isOpen,
    startVisit(visit: Pick<BankVisit, 'kind' | 'accountId' | 'payment'>): BankVisit {
      const now = context.now();
      // An older page for the same order must not charge it a second time.
      for (const other of visits)
        if (
          other.state === 'open' &&
          visit.payment &&
          other.payment?.orderNumber === visit.payment.orderNumber
        )
          Object.assign(other, {state: 'replaced', updatedAt: now});
      const startedVisit: BankVisit = {
        ...visit,
        id: randomBytes(18).toString('base64url'),
        number: visits.length + 1,
        state: 'open',
        createdAt: now,
        updatedAt: now,
        isDeclineReported: false,
      };
      visits.push(startedVisit);
      return startedVisit;
    },
    find: (id: string, kind: VisitKind) => visits.find(visit => visit.id === id && visit.kind === kind),
    /** Returns the customer's newest visit, optionally for one order. */
    last: (accountId: string, kind: VisitKind, orderNumber?: string) =>
      visits.findLast(
        visit =>
          visit.accountId === accountId &&
          visit.kind === kind &&
          (orderNumber === undefined || visit.payment?.orderNumber === orderNumber),
      ),
    end(visit: BankVisit, state: Exclude<VisitState, 'open' | 'replaced'>) {
      visit.state = state;
      visit.updatedAt = context.now();
    },
  };
};
