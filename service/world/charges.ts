import type {ServiceContext} from '../context';
import {createDebts} from './debts';
import {scheduleOf} from './instalments';
import {instalments} from './payment-tools';
import {createPayments, isDearer, type PaymentRequest, type PaymentState} from './payments';
import type {PlacedOrder, PlacedShipment} from './placed-order';

/** What the customer has read of the change, and what it costs now. */
export type Bill = Required<Pick<PaymentRequest, 'seen' | 'price'>>;

export type NotPaid = Exclude<PaymentState, 'done' | 'in_progress'>;

/** Why nothing more was taken; whoever asked adds what the customer can do. */
export const NOT_TAKEN = {
  refused: 'С\u00a0карты, которой оплачен заказ, не\u00a0получилось списать доплату',
  // A bank that asks for a code does so only for a whole order.
  needs_finalization: 'Банк просит подтвердить доплату, а\u00a0здесь это не\u00a0сделать',
} as const satisfies Partial<Record<NotPaid, string>>;

export const isInParts = ({paymentToolId}: Pick<PlacedOrder, 'paymentToolId'>): boolean =>
  paymentToolId !== null && Object.hasOwn(instalments, paymentToolId);

/** Kopecks that were agreed for a shipment, which may cost less by now. */
export const agreedFor = ({agreed, costs}: PlacedShipment): number => agreed ?? costs.total;

/** What placed orders have cost their customers so far, and what more can be taken. */
export const createCharges = (context: ServiceContext) => {
  const payments = context.store(createPayments);
  const debts = context.store(createDebts);
  return {
    /** Kopecks: nothing before the door where it is paid there, and the first part of an order in parts. */
    takenFor(order: PlacedOrder, shipment: PlacedShipment): number {
      if (!payments.current.isPaidBefore(order.paymentToolId)) return 0;
      const agreed = agreedFor(shipment);
      return isInParts(order) ? Math.round(scheduleOf(agreed, order.placedAt)[0]!.amount * 100) : agreed;
    },
    canTakeMore: ({accountId, paymentToolId}: PlacedOrder): boolean =>
      payments.current.canTakeMore(accountId, paymentToolId),
    /** Before a shipment costs more, or less: what is missing is taken first. Says why that didn't work. */
    settle(order: PlacedOrder, shipment: PlacedShipment, total: number, bill: Bill): NotPaid | undefined {
      const more = total - agreedFor(shipment);
      // Who gets less back than they have read is asked too.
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
