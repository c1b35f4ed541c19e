import type {TipsTransferAnswer} from '../../packages/orders/fmodule-order-tips-transfer/src/server';
import type {ServiceContext} from '../context';
import {type BankVisit, createBankVisits} from './bank-visits';
import {TIPS} from './executors';
import {createPayments, type PaymentRequest} from './payments';

type Told = TipsTransferAnswer['tipsTransfer'];

interface Gift {
  partnerUuid: string;
  /** Kopecks that the partner gets. */
  amount: number;
}

interface Transfer {
  accountId: string;
  /** Missing where the wish to withdraw it came first. */
  payment?: PaymentRequest;
  gift?: Gift;
  /** The last word, once there is one that no payment can change. */
  refusal?: Told['failReason'];
  visit?: BankVisit;
}

/** Kopecks, rounded up. */
export const feeOf = (amount: number): number =>
  Math.max(Math.ceil((amount * TIPS.feePercent) / 100), TIPS.minFee * 100);

/** The tips that customers have sent, by the names that the app gives them: each is paid once at most. */
export const createTips = (context: ServiceContext) => {
  const payments = context.store(createPayments);
  const visits = context.store(createBankVisits);
  const transfers = new Map<string, Transfer>();

  const find = (uuid: string, accountId: string) => {
    const transfer = transfers.get(uuid);
    return transfer?.accountId === accountId ? transfer : undefined;
  };

  const refuse = (failReason: Told['failReason']): Told => ({state: 'refused', failReason});

  /** Asked again, it tells how the same payment stands. */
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
    /** The same transfer, however often it arrives. Nothing for a name that somebody else has taken. */
    begin(uuid: string, payment: Omit<PaymentRequest, 'orderNumber'>, gift: Gift): Transfer | undefined {
      if (!transfers.has(uuid))
        transfers.set(uuid, {
          accountId: payment.accountId,
          payment: {...payment, orderNumber: `tips ${uuid}`},
          gift,
        });
      return find(uuid, payment.accountId);
    },
    /** Kopecks that have reached somebody for an order: each has another name there. */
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
    /** What isn't paid yet never will be, also when it arrives only now. */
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
