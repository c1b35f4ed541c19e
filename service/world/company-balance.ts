import type {ServiceContext} from '../context';
import {assemblyOf} from './assembly';
import type {Company} from './companies';
import {isInvoice} from './payment-tools';
import {createPlacedOrders, type PlacedOrder} from './placed-orders';
import {createShelves} from './shelves';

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

/** "12 480,50 ₽", as it stands in papers. */
export const writeRoubles = (roubles: number): string =>
  `${roubles.toLocaleString('ru', {minimumFractionDigits: 2, maximumFractionDigits: 2})}\u00a0₽`;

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
  const placed = context.store(createPlacedOrders);
  const shelves = context.store(createShelves);
  const invoices: Invoice[] = [];
  const sentBy = (companyId: number) => invoices.filter(invoice => invoice.companyId === companyId);
  /** What has come since the start. */
  const paymentsOf = (companyId: number) =>
    sentBy(companyId)
      .map(({amount, sentAt}) => ({amount, paidAt: sentAt + PAID_AFTER_MS}))
      .filter(({paidAt}) => paidAt <= context.now());
  /** What the order costs by now: the sum on its page, in its papers, and what an invoice takes from the balance. */
  const priceOf = (order: PlacedOrder, shipment: PlacedOrder['shipments'][number]): number =>
    shipment.canceledAt === null
      ? assemblyOf(order, shipment, shelves.current, context.now()).costs.total
      : (shipment.keptFee ?? 0);
  /** Orders by invoice. */
  const chargesOf = (companyId: number) =>
    placed.current
      .ofCompany(companyId)
      .filter(({paymentToolId}) => isInvoice(paymentToolId))
      .flatMap(order =>
        order.shipments.map(shipment => ({amount: priceOf(order, shipment), placedAt: order.placedAt})),
      )
      .filter(({amount}) => amount > 0);
  const sumOf = (list: readonly {readonly amount: number}[]) =>
    list.reduce((sum, {amount}) => sum + amount, 0);
  return {
    paymentsOf,
    chargesOf,
    priceOf,
    /** Kopecks; below 0 is a debt. */
    of: ({id, balance}: Company): number => balance + sumOf(paymentsOf(id)) - sumOf(chargesOf(id)),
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
