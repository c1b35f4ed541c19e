import type {ServiceContext} from '../context';
import {assemblyOf} from './assembly';
import type {Company} from './companies';
import {isInvoice} from './payment-tools';
import {createPlacedOrders, type PlacedOrder} from './placed-orders';
import {createShelves} from './shelves';

interface Invoice {
  companyId: number;
  /** In kopecks. */
  amount: number;
  email: string;
  sentAt: number;
}

const MINUTE_MS = 60_000;
/** The time until an invoice is paid. */
const PAID_AFTER_MS = 30 * MINUTE_MS;
const INVOICE_LIMIT = {count: 5, forMs: 60 * MINUTE_MS} as const;
/** The same request within this time is a retry after a lost response, and sends no second invoice. */
const RETRY_WINDOW_MS = MINUTE_MS;

/** Formats a sum for documents, as in "12 480,50 ₽". */
export const formatRoubles = (roubles: number): string =>
  `${roubles.toLocaleString('ru', {minimumFractionDigits: 2, maximumFractionDigits: 2})}\u00a0₽`;

/** The recipient of the payments. */
export const payee = {
  companyName: 'ООО «Торвен»',
  companyAddress: '420107, Республика Татарстан, город Казань, улица Петербургская, дом 50, офис 12',
  companyInn: '0016004422',
  companyKpp: '001601001',
  companySettlementAcc: '40702810000000004417',
  companyBik: '009205603',
  companyBankTypeName: 'АО «Тихий банк»',
} as const;

/** The balances of companies, and the invoices that top them up. */
export const createCompanyBalances = (context: ServiceContext) => {
  const placed = context.store(createPlacedOrders);
  const shelves = context.store(createShelves);
  const invoices: Invoice[] = [];
  const invoicesOf = (companyId: number) => invoices.filter(invoice => invoice.companyId === companyId);
  /** Returns the payments since the start of the local service. */
  const paymentsOf = (companyId: number) =>
    invoicesOf(companyId)
      .map(({amount, sentAt}) => ({amount, paidAt: sentAt + PAID_AFTER_MS}))
      .filter(({paidAt}) => paidAt <= context.now());
  /** Returns the current price of an order. The order screen, its documents and the balance all use it. */
  const priceOf = (order: PlacedOrder, shipment: PlacedOrder['shipments'][number]): number =>
    shipment.canceledAt === null
      ? assemblyOf(order, shipment, shelves.current, context.now()).costs.total
      : (shipment.keptFee ?? 0);
  /** Returns the orders that were paid by invoice. */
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
    /** In kopecks. Negative if the company is in debt. */
    of: ({id, balance}: Company): number => balance + sumOf(paymentsOf(id)) - sumOf(chargesOf(id)),
    /** Sends an invoice. Returns `false` if there have been too many. */
    send({id: companyId}: Company, amount: number, email: string): boolean {
      const now = context.now();
      const recent = invoicesOf(companyId).filter(({sentAt}) => now - sentAt < INVOICE_LIMIT.forMs);
      const isSame = recent.some(
        one => one.amount === amount && one.email === email && now - one.sentAt < RETRY_WINDOW_MS,
      );
      if (isSame) return true;
      if (recent.length >= INVOICE_LIMIT.count) return false;
      invoices.push({companyId, amount, email, sentAt: now});
      return true;
    },
  };
};
