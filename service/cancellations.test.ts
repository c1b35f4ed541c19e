// @vitest-environment node
import {expect, it} from 'vitest';
import {createContext} from './context';
import {createCancellations} from './world/cancellations';
import {customers} from './world/customers';
import {createPayments} from './world/payments';
import {createPlacedOrders, stageOf} from './world/placed-orders';

/** An order that was accepted a moment ago and paid by card. */
const setUp = () => {
  const clock = {now: Date.parse('2026-12-23T12:00:00Z')};
  const context = createContext({now: () => clock.now, print: () => {}});
  const {id} = context.accounts.byPhone(customers.regular.phone)!;
  const orders = context.store(createPlacedOrders).current.ofAccount(id);
  const order = orders.find(({shipments: [one]}) => stageOf(one!, clock.now) === 'ready')!;
  const shipment = order.shipments[0]!;
  const payments = context.store(createPayments).current;
  order.paymentToolId = String(payments.cardsOf(id)[0]!.id);
  payments.settle(
    {orderNumber: order.number, accountId: id, toolId: order.paymentToolId, sum: shipment.costs.total},
    'approved',
  );
  const cancellations = context.store(createCancellations).current;
  return {clock, order, shipment, payments, cancellations};
};

it('refunds everything if nobody has started to collect the order, and only once', () => {
  const {clock, order, shipment, payments, cancellations} = setUp();
  const {version, fee} = cancellations.termsOf(order, shipment);
  expect(fee).toBe(0);
  expect(cancellations.cancel(order, shipment, version)).toBeUndefined();
  expect(stageOf(shipment, clock.now)).toBe('canceled');
  // The first response may have been lost, so the same request succeeds again. With other terms it is a new
  // request.
  expect(cancellations.cancel(order, shipment, version)).toBeUndefined();
  expect(cancellations.cancel(order, shipment, 'others')).toBe('cancellation_unavailable');
  expect(payments.refundedOf(order.number)).toBe(shipment.costs.total);
});

it('keeps a fee once collecting has started, but only if the customer has seen that fee', () => {
  const {clock, order, shipment, payments, cancellations} = setUp();
  const seen = cancellations.termsOf(order, shipment);
  clock.now = shipment.stepTimes.collectingAt;
  expect(cancellations.cancel(order, shipment, seen.version)).toBe('calculation_expired');
  expect([stageOf(shipment, clock.now), payments.refundedOf(order.number)]).toEqual(['collecting', 0]);

  const {version, fee} = cancellations.termsOf(order, shipment);
  expect(fee).toBeGreaterThan(0);
  expect(cancellations.cancel(order, shipment, version)).toBeUndefined();
  expect(payments.refundedOf(order.number)).toBe(shipment.costs.total - fee);
});

it('refuses to cancel once the order is packed', () => {
  const {clock, order, shipment, cancellations} = setUp();
  clock.now = shipment.stepTimes.collectedAt;
  const {available, version} = cancellations.termsOf(order, shipment);
  expect([available, cancellations.cancel(order, shipment, version)]).toEqual([
    false,
    'cancellation_unavailable',
  ]);
});
