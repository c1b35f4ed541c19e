import {findCustomer} from '../accounts';
import type {ServiceContext} from '../context';
import {assemblyOf} from './assembly';
import {createOrderArchive} from './order-archive';
import {createPayments, type PaymentRequest} from './payments';
import type {PlacedOrder, PlacedShipment} from './placed-order';
import {createShelves} from './shelves';

/** Debts for orders that were delivered but not paid, in kopecks. */
export const createDebts = (context: ServiceContext) => {
  const payments = context.store(createPayments);
  const shelves = context.store(createShelves);
  const archive = context.store(createOrderArchive);
  /** By account: the payment of the debt itself, or of an order that includes it. */
  const debtPayments = new Map<string, {readonly payment: PaymentRequest; readonly sum: number}>();

  /** A debt counts as paid from the press on, unless the bank declines the payment. */
  const validPaymentOf = (accountId: string) => {
    const settled = debtPayments.get(accountId);
    return settled && !payments.current.isRefused(settled.payment) ? settled : undefined;
  };

  /** Returns the shipment that the customer still has to pay, and its price without missing goods. */
  const find = (accountId: string) => {
    if (validPaymentOf(accountId) || context.flags.state('user_debt') !== '1') return undefined;
    const customer = findCustomer(accountId);
    const order = customer?.hasDebt ? archive.current.of(accountId)[0] : undefined;
    const shipment = order?.shipments[0];
    if (!order || !shipment) return undefined;
    const {costs} = assemblyOf(order, shipment, shelves.current, context.now());
    return {order, shipment, sum: costs.total};
  };

  /** Returns the debt that an order includes. */
  const debtIncludedIn = ({number, accountId}: Pick<PlacedOrder, 'number' | 'accountId'>): number => {
    const settled = validPaymentOf(accountId);
    return settled?.payment.orderNumber === number ? settled.sum : 0;
  };

  return {
    debtIncludedIn,
    /** The debt belongs to the first shipment of the order. */
    debtIncludedInShipment: (order: PlacedOrder, {number}: PlacedShipment): number =>
      order.shipments[0]?.number === number ? debtIncludedIn(order) : 0,
    /** Returns the payment for the debt, pending or completed. */
    paymentOf: (accountId: string) => validPaymentOf(accountId)?.payment,
    find,
    of: (accountId: string): number => find(accountId)?.sum ?? 0,
    markAsPaid: (payment: PaymentRequest, sum = payment.sum) =>
      void debtPayments.set(payment.accountId, {payment, sum}),
    markAsUnpaid: (accountId: string) => void debtPayments.delete(accountId),
  };
};
