import {randomBytes} from 'node:crypto';
import type {ServiceContext} from '../context';
import type {PaymentRequest} from './payments';

/** What a customer does at the bank: binds a card, confirms a payment with a code, pays in the app, or in parts. */
export type VisitKind = 'card' | 'code' | 'bank_app' | 'instalments';
export type VisitState = 'open' | 'approved' | 'declined' | 'waiting' | 'replaced';

/** The id is the key to the bank's page: it stands in the address, and is worth nothing once the visit has ended. */
export interface BankVisit {
  id: string;
  /** Counts the visits. */
  number: number;
  kind: VisitKind;
  accountId: string;
  /** Missing where nothing is paid. */
  payment?: PaymentRequest;
  state: VisitState;
  createdAt: number;
  updatedAt: number;
  /** The app has heard of a refusal: the next press begins anew. */
  isRefusalTold: boolean;
}

/** Nobody keeps a bank's page open for longer. */
const OPEN_MS = 30 * 60_000;

export const createBankVisits = (context: ServiceContext) => {
  const visits: BankVisit[] = [];

  const isOpen = ({state, createdAt}: BankVisit) => state === 'open' && context.now() - createdAt < OPEN_MS;

  return {
    isOpen,
    begin(visit: Pick<BankVisit, 'kind' | 'accountId' | 'payment'>): BankVisit {
      const now = context.now();
      // A page that was left open must not take the money a second time.
      for (const other of visits)
        if (
          other.state === 'open' &&
          visit.payment &&
          other.payment?.orderNumber === visit.payment.orderNumber
        )
          Object.assign(other, {state: 'replaced', updatedAt: now});
      const begun: BankVisit = {
        ...visit,
        id: randomBytes(18).toString('base64url'),
        number: visits.length + 1,
        state: 'open',
        createdAt: now,
        updatedAt: now,
        isRefusalTold: false,
      };
      visits.push(begun);
      return begun;
    },
    find: (id: string, kind: VisitKind) => visits.find(visit => visit.id === id && visit.kind === kind),
    /** The newest of this customer, for an order when its number is given. */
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
