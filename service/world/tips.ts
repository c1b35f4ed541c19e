import type {TipsTransferAnswer} from '../../packages/orders/fmodule-order-tips-transfer/src/server';
import type {ServiceContext} from '../context';
import {type BankVisit, createBankVisits} from './bank-visits';
import {TIPS} from './executors';
import {createPayments, type PaymentRequest} from './payments';

type TransferStatus = TipsTransferAnswer['tipsTransfer'];

interface Tip {
  partnerUuid: string;
  /** The sum that the recipient gets, in kopecks. */
  amount: number;
}

interface Transfer {
  accountId: string;
  /** Missing if the request to withdraw the tips arrived first. */
  payment?: PaymentRequest;
  tip?: Tip;
  /** Why the transfer has finally failed. A payment can't change this any more. */
  refusal?: TransferStatus['failReason'];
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

  const refusedStatus = (failReason: TransferStatus['failReason']): TransferStatus => ({
    state: 'refused',
    failReason,
  });

  /** Returns the state of the transfer. A repeated request doesn't charge it again. */
  const transferStatusOf = (transfer: Transfer, linkTo: (visit: BankVisit) => string): TransferStatus => {
    const {accountId, payment, refusal} = transfer;
    if (refusal || !payment) return refusedStatus(refusal);
    const state = payments.current.pay(payment);
    if (state === 'dearer' || state === 'refused' || transfer.visit?.state === 'declined') {
      transfer.refusal = state === 'dearer' ? 'fee_changed' : 'payment';
      return refusedStatus(transfer.refusal);
    }
    if (state !== 'needs_finalization') return {state};
    transfer.visit ??= visits.current.startVisit({kind: 'code', accountId, payment});
    return {state: 'needs_confirmation', confirmationUrl: linkTo(transfer.visit)};
  };

  return {
    find,
    transferStatusOf,
    refusedStatus,
    /** Starts a transfer only once. Returns `undefined` if another customer has used the id. */
    startTransfer(
      uuid: string,
      payment: Omit<PaymentRequest, 'orderNumber'>,
      tip: Tip,
    ): Transfer | undefined {
      if (!transfers.has(uuid))
        transfers.set(uuid, {
          accountId: payment.accountId,
          payment: {...payment, orderNumber: `tips ${uuid}`},
          tip,
        });
      return find(uuid, payment.accountId);
    },
    /**
     * Returns the tips that a person has received for an order, in kopecks. The person has a different id for
     * each order.
     */
    tipsFor: (partnerUuid: string): number =>
      [...transfers.values()].reduce((sum, {payment, tip, refusal}) => {
        const isPaid =
          tip?.partnerUuid === partnerUuid &&
          !refusal &&
          payment !== undefined &&
          payments.current.isApproved(payment) &&
          payments.current.pay(payment) === 'done';
        return isPaid ? sum + tip.amount : sum;
      }, 0),
    /** Cancels tips that aren't paid yet. If their request arrives only later, it is refused. */
    withdraw(uuid: string, accountId: string, linkTo: (visit: BankVisit) => string): TransferStatus {
      const transfer = find(uuid, accountId);
      if (!transfer) {
        if (!transfers.has(uuid)) transfers.set(uuid, {accountId, refusal: 'withdrawn'});
        return refusedStatus('withdrawn');
      }
      const transferStatus = transferStatusOf(transfer, linkTo);
      if (transferStatus.state !== 'needs_confirmation') return transferStatus;
      transfer.refusal = 'withdrawn';
      if (transfer.visit) visits.current.end(transfer.visit, 'declined');
      return refusedStatus('withdrawn');
    },
  };
};
