import type {ServiceContext} from '../context';
import {uuidOf} from '../ids';
import {createCharges} from './charges';
import {bonusesIn, createOrderBonuses} from './order-bonuses';
import {createPayments} from './payments';
import {createPlacedOrders, type PlacedOrder, type PlacedShipment, stageOf} from './placed-orders';

/** Why a shipment can't be cancelled. */
export type CancellationRefusal = 'cancellation_unavailable' | 'calculation_expired';

export interface CancellationTerms {
  available: boolean;
  /** Identifies the terms that the customer has seen. It changes if any other field does. */
  version: string;
  /** In kopecks, for the work already done. */
  fee: number;
}

/** Cancels orders, and calculates the terms for it. */
export const createCancellations = (context: ServiceContext) => {
  const placed = context.store(createPlacedOrders);
  const payments = context.store(createPayments);
  const charges = context.store(createCharges);
  const bonuses = context.store(createOrderBonuses);

  const termsOf = ({paymentToolId}: PlacedOrder, shipment: PlacedShipment): CancellationTerms => {
    const stage = stageOf(shipment, context.now());
    const isPaid = payments.current.isPrepaid(paymentToolId);
    const isFeeOn = context.flags.state('postordering_order_cancellation_fee') === '1';
    return {
      available: stage === 'ready' || stage === 'collecting',
      version: uuidOf(`terms of ${shipment.number} ${stage} ${isFeeOn}`),
      fee: stage === 'collecting' && isPaid && isFeeOn ? shipment.costs.service : 0,
    };
  };

  return {
    termsOf,
    /**
     * Returns the money, the goods and the time slot. It does nothing if the terms have changed since the
     * customer saw them. A customer who saw no terms never pays a fee. If the response was lost, a retry with
     * the same terms succeeds.
     */
    cancel(
      order: PlacedOrder,
      shipment: PlacedShipment,
      version: string | undefined,
    ): CancellationRefusal | undefined {
      if (shipment.cancellationTerms && shipment.cancellationTerms.version === version) return undefined;
      const terms = termsOf(order, shipment);
      if (!terms.available) return 'cancellation_unavailable';
      if (version !== undefined && version !== terms.version) return 'calculation_expired';
      if (!placed.current.cancel(order, shipment)) return 'cancellation_unavailable';
      const fee = version === undefined ? 0 : terms.fee;
      shipment.keptFee = fee;
      shipment.cancellationTerms = {version};
      payments.current.refund(order.number, charges.current.chargedFor(order, shipment) - fee);
      bonuses.current.refundBonuses(order, {amount: bonusesIn(shipment.costs), title: 'Заказ отменён'});
      return undefined;
    },
  };
};
