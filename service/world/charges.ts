import type {ServiceContext} from '../context';
import {createDebts} from './debts';
import {scheduleOf} from './instalments';
import {instalments} from './payment-tools';
import {createPayments, isAboveSeenPrice, type PaymentRequest, type PaymentState} from './payments';
import type {PlacedOrder, PlacedShipment} from './placed-order';

/** The price that the customer has seen, and the current one. */
export type SeenAndCurrentPrice = Required<Pick<PaymentRequest, 'seen' | 'price'>>;

export type PaymentFailure = Exclude<PaymentState, 'done' | 'in_progress'>;

/** Why an additional payment failed. The caller adds what the customer can do. */
export const ADDITIONAL_PAYMENT_ERRORS = {
  refused: 'С\u00a0карты, которой оплачен заказ, не\u00a0получилось списать доплату',
  // Banks can only ask for a confirmation code when the whole order is paid.
  needs_finalization: 'Банк просит подтвердить доплату, а\u00a0здесь это не\u00a0сделать',
} as const satisfies Partial<Record<PaymentFailure, string>>;

export const isPaidInInstalments = ({paymentToolId}: Pick<PlacedOrder, 'paymentToolId'>): boolean =>
  paymentToolId !== null && Object.hasOwn(instalments, paymentToolId);

/** Returns the agreed price of a shipment in kopecks. The current price may be lower. */
export const agreedPriceOf = ({agreed, costs}: PlacedShipment): number => agreed ?? costs.total;

/** What customers have paid for placed orders, and additional payments for them. */
export const createCharges = (context: ServiceContext) => {
  const payments = context.store(createPayments);
  const debts = context.store(createDebts);
  return {
    /**
     * In kopecks: 0 until delivery if the order is paid on delivery, and the first instalment if it is paid
     * in instalments.
     */
    chargedFor(order: PlacedOrder, shipment: PlacedShipment): number {
      if (!payments.current.isPrepaid(order.paymentToolId)) return 0;
      const agreed = agreedPriceOf(shipment);
      return isPaidInInstalments(order)
        ? Math.round(scheduleOf(agreed, order.placedAt)[0]!.amount * 100)
        : agreed;
    },
    canChargeMore: ({accountId, paymentToolId}: PlacedOrder): boolean =>
      payments.current.canChargeAgain(accountId, paymentToolId),
    /** Charges the difference before the price of a shipment changes. Returns the reason if that failed. */
    chargeDifference(
      order: PlacedOrder,
      shipment: PlacedShipment,
      total: number,
      prices: SeenAndCurrentPrice,
    ): PaymentFailure | undefined {
      const difference = total - agreedPriceOf(shipment);
      // A customer who gets a smaller refund than shown must agree too.
      if (isAboveSeenPrice({sum: difference, ...prices})) return 'dearer';
      if (difference > 0) {
        const state = payments.current.pay({
          orderNumber: order.number,
          accountId: order.accountId,
          toolId: order.paymentToolId,
          payerId: order.company?.id,
          sum: order.shipments.reduce(
            (sum, one) => sum + agreedPriceOf(one),
            difference + debts.current.debtIncludedIn(order),
          ),
          ...prices,
        });
        if (state !== 'done' && state !== 'in_progress') return state;
      }
      shipment.agreed = agreedPriceOf(shipment) + Math.max(difference, 0);
      return undefined;
    },
  };
};
