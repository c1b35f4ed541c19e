import type {ServiceContext} from '../context';
import {createDebts} from './debts';
import {scheduleOf} from './instalments';
import {instalments} from './payment-tools';
import {createPayments, isDearer, type PaymentRequest, type PaymentState} from './payments';
import type {PlacedOrder, PlacedShipment} from './placed-order';

/** The price that the customer has seen, and the current one. */
export type Bill = Required<Pick<PaymentRequest, 'seen' | 'price'>>;

export type NotPaid = Exclude<PaymentState, 'done' | 'in_progress'>;

/** Why an additional payment failed. The caller adds what the customer can do. */
export const NOT_TAKEN = {
  refused: 'С\u00a0карты, которой оплачен заказ, не\u00a0получилось списать доплату',
  // Banks can only ask for a confirmation code when the whole order is paid.
  needs_finalization: 'Банк просит подтвердить доплату, а\u00a0здесь это не\u00a0сделать',
} as const satisfies Partial<Record<NotPaid, string>>;

export const isInParts = ({paymentToolId}: Pick<PlacedOrder, 'paymentToolId'>): boolean =>
  paymentToolId !== null && Object.hasOwn(instalments, paymentToolId);

/** Returns the agreed price of a shipment in kopecks. The current price may be lower. */
export const agreedFor = ({agreed, costs}: PlacedShipment): number => agreed ?? costs.total;

/** What customers have paid for placed orders, and additional payments for them. */
export const createCharges = (context: ServiceContext) => {
  const payments = context.store(createPayments);
  const debts = context.store(createDebts);
  return {
    /**
     * In kopecks: 0 until delivery if the order is paid on delivery, and the first instalment if it is paid
     * in instalments.
     */
    takenFor(order: PlacedOrder, shipment: PlacedShipment): number {
      if (!payments.current.isPaidBefore(order.paymentToolId)) return 0;
      const agreed = agreedFor(shipment);
      return isInParts(order) ? Math.round(scheduleOf(agreed, order.placedAt)[0]!.amount * 100) : agreed;
    },
    canTakeMore: ({accountId, paymentToolId}: PlacedOrder): boolean =>
      payments.current.canTakeMore(accountId, paymentToolId),
    /** Charges the difference before the price of a shipment changes. Returns the reason if that failed. */
    settle(order: PlacedOrder, shipment: PlacedShipment, total: number, bill: Bill): NotPaid | undefined {
      const more = total - agreedFor(shipment);
      // A customer who gets a smaller refund than shown must agree too.
      if (isDearer({sum: more, ...bill})) return 'dearer';
      if (more > 0) {
        const state = payments.current.pay({
          orderNumber: order.number,
          accountId: order.accountId,
          toolId: order.paymentToolId,
          payerId: order.company?.id,
          sum: order.shipments.reduce(
            (sum, one) => sum + agreedFor(one),
            more + debts.current.takenBy(order),
          ),
          ...bill,
        });
        if (state !== 'done' && state !== 'in_progress') return state;
      }
      shipment.agreed = agreedFor(shipment) + Math.max(more, 0);
      return undefined;
    },
  };
};
