import type {ServiceContext} from '../context';
import {scheduleOf} from './instalments';
import {instalments} from './payment-tools';
import {createPayments} from './payments';
import type {PlacedOrder, PlacedShipment} from './placed-order';

/** Why nothing more was taken; whoever asked adds what the customer can do. */
const NOT_TAKEN = {
  refused: 'С\u00a0карты, которой оплачен заказ, не\u00a0получилось списать доплату',
  // A bank that asks for a code does so only for a whole order.
  needs_finalization: 'Банк просит подтвердить доплату, а\u00a0здесь это не\u00a0сделать',
} as const;

export const isInParts = ({paymentToolId}: Pick<PlacedOrder, 'paymentToolId'>): boolean =>
  paymentToolId !== null && Object.hasOwn(instalments, paymentToolId);

/** Kopecks that were agreed for a shipment, which may cost less by now. */
export const agreedFor = ({agreed, costs}: PlacedShipment): number => agreed ?? costs.total;

/** What placed orders have cost their customers so far, and what more can be taken. */
export const createCharges = (context: ServiceContext) => {
  const payments = context.store(createPayments);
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
    settle(order: PlacedOrder, shipment: PlacedShipment, total: number): string | undefined {
      const more = total - agreedFor(shipment);
      if (more > 0) {
        const state = payments.current.pay({
          orderNumber: order.number,
          accountId: order.accountId,
          toolId: order.paymentToolId,
          payerId: order.company?.id,
          sum: order.shipments.reduce((sum, one) => sum + agreedFor(one), more + (order.debt ?? 0)),
        });
        if (state === 'refused' || state === 'needs_finalization') return NOT_TAKEN[state];
      }
      shipment.agreed = agreedFor(shipment) + Math.max(more, 0);
      return undefined;
    },
  };
};
