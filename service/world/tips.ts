import type {TipsTransferAnswer} from '../../packages/orders/fmodule-order-tips-transfer/src/server';
import type {ServiceContext} from '../context';
import {type BankVisit, createBankVisits} from './bank-visits';
import {TIPS} from './executors';
import {createPayments, type PaymentRequest} from './payments';

type Told = TipsTransferAnswer['tipsTransfer'];

interface Gift {
  partnerUuid: string;
  /** The sum that the recipient gets, in kopecks. */
  amount: number;
}

interface Transfer {
  accountId: string;
  /** Missing if the request to withdraw the tips arrived first. */
  payment?: PaymentRequest;
  gift?: Gift;
  /** Why the transfer has finally failed. A payment can't change this any more. */
  refusal?: Told['failReason'];
  visit?: BankVisit;
}

/** Calculates the fee in kopecks, rounded up. */
export const feeOf = (amount: number): number =>
  Math.max(Math.ceil((amount * TIPS.feePercent) / 100), TIPS.minFee * 100);

/** The tips of all customers, by the ids that the app creates. Each transfer is charged at most once. */
export const createTips = (context: ServiceContext) => {
  const payments = context.store(createPayments);
  const visits = context.store(createBankVisits);
  const transfers = new Map<string, Transfer>();

  const find = (uuid: string, accountId: string) => {
    const transfer = transfers.get(uuid);
    return transfer?.accountId === accountId ? transfer : undefined;
  };

  const refuse = (failReason: Told['failReason']): Told => ({state: 'refused', failReason});

  /** Returns the state of the transfer. A repeated request doesn't charge it again. */
  const tell = (transfer: Transfer, linkTo: (visit: BankVisit) => string): Told => {
    const {accountId, payment, refusal} = transfer;
    if (refusal || !payment) return refuse(refusal);
    const state = payments.current.pay(payment);
    if (state === 'dearer' || state === 'refused' || transfer.visit?.state === 'declined') {
      transfer.refusal = state === 'dearer' ? 'fee_changed' : 'payment';
      return refuse(transfer.refusal);
    }
    if (state !== 'needs_finalization') return {state};
    transfer.visit ??= visits.current.begin({kind: 'code', accountId, payment});
    return {state: 'needs_confirmation', confirmationUrl: linkTo(transfer.visit)};
  };

  return {
    find,
    tell,
    refuse,
    /** Starts a transfer only once. Returns `undefined` if another customer has used the id. */
    begin(uuid: string, payment: Omit<PaymentRequest, 'orderNumber'>, gift: Gift): Transfer | undefined {
      if (!transfers.has(uuid))
        transfers.set(uuid, {
          accountId: payment.accountId,
          payment: {...payment, orderNumber: `tips ${uuid}`},
          gift,
        });
      return find(uuid, payment.accountId);
    },
    /**
     * Returns the tips that a person has received for an order, in kopecks. The person has a different id for
     * each order.
     */
    givenTo: (partnerUuid: string): number =>
      [...transfers.values()].reduce((sum, {payment, gift, refusal}) => {
        const isPaid =
          gift?.partnerUuid === partnerUuid &&
          !refusal &&
          payment !== undefined &&
          payments.current.isApproved(payment) &&
          payments.current.pay(payment) === 'done';
        return isPaid ? sum + gift.amount : sum;
      }, 0),
    /** Cancels tips that aren't paid yet. If their request arrives only later, it is refused. */
    withdraw(uuid: string, accountId: string, linkTo: (visit: BankVisit) => string): Told {
      const transfer = find(uuid, accountId);
      if (!transfer) {
        if (!transfers.has(uuid)) transfers.set(uuid, {accountId, refusal: 'withdrawn'});
        return refuse('withdrawn');
      }
      const told = tell(transfer, linkTo);
      if (told.state !== 'needs_confirmation') return told;
      transfer.refusal = 'withdrawn';
      if (transfer.visit) visits.current.end(transfer.visit, 'declined');
      return refuse('withdrawn');
    },
  };
};
