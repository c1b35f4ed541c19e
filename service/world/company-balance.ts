import type {ServiceContext} from '../context';
import type {Company} from './companies';

interface Invoice {
  companyId: number;
  /** Kopecks. */
  amount: number;
  email: string;
  sentAt: number;
}

const MINUTE_MS = 60_000;
/** So long an accountant and two banks take. */
const PAID_AFTER_MS = 30 * MINUTE_MS;
const LIMIT = {count: 5, forMs: 60 * MINUTE_MS} as const;
/** Whoever asks again, since they never heard the answer, gets no second one. */
const SAME_MS = MINUTE_MS;

/** To whom companies pay. */
export const payee = {
  companyName: 'ООО «Торвен»',
  companyAddress: '420107, Республика Татарстан, город Казань, улица Петербургская, дом 50, офис 12',
  companyInn: '0016004422',
  companyKpp: '001601001',
  companySettlementAcc: '40702810000000004417',
  companyBik: '009205603',
  companyBankTypeName: 'АО «Тихий банк»',
} as const;

/** What companies have with the service, and the invoices by which they add to it. */
export const createCompanyBalances = (context: ServiceContext) => {
  const invoices: Invoice[] = [];
  const sentBy = (companyId: number) => invoices.filter(invoice => invoice.companyId === companyId);
  /** What has come since the start. */
  const paymentsOf = (companyId: number) =>
    sentBy(companyId)
      .map(({amount, sentAt}) => ({amount, paidAt: sentAt + PAID_AFTER_MS}))
      .filter(({paidAt}) => paidAt <= context.now());
  return {
    paymentsOf,
    /** Kopecks; below 0 is a debt. */
    of: ({id, balance}: Company): number => paymentsOf(id).reduce((sum, {amount}) => sum + amount, balance),
    /** False when there have been too many. */
    send({id: companyId}: Company, amount: number, email: string): boolean {
      const now = context.now();
      const recent = sentBy(companyId).filter(({sentAt}) => now - sentAt < LIMIT.forMs);
      const isSame = recent.some(
        one => one.amount === amount && one.email === email && now - one.sentAt < SAME_MS,
      );
      if (isSame) return true;
      if (recent.length >= LIMIT.count) return false;
      invoices.push({companyId, amount, email, sentAt: now});
      return true;
    },
  };
};
