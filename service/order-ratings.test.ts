import {expect, it} from 'vitest';
import {createContext} from './context';
import {customers} from './world/customers';
import {createOrderHistory} from './world/order-history';
import {createOrderRatings} from './world/order-ratings';
import {createPlacedOrders, stageOf} from './world/placed-orders';

const HOUR_MS = 60 * 60_000;
const rating = {assembly: {rate: 2, issueIds: []}, shipping: null, comment: null, callMe: false};

it('asks for a rating for half a day after delivery, says thanks for it, and disappears', () => {
  const clock = {now: Date.parse('2026-12-23T09:00:00Z')};
  const context = createContext({now: () => clock.now, print: () => {}});
  const {id} = context.accounts.byPhone(customers.regular.phone)!;
  const orderRatings = context.store(createOrderRatings).current;
  const history = context.store(createOrderHistory).current;
  const shipments = context
    .store(createPlacedOrders)
    .current.ofAccount(id)
    .flatMap(order => order.shipments);
  const onTheWay = shipments.find(shipment => stageOf(shipment, clock.now) === 'shipping')!;
  const cardOf = ({number}: typeof onTheWay) =>
    history.widgets(id, {now: clock.now, service: ''}).find(card => card.number === number);

  expect([orderRatings.isRateable(onTheWay), cardOf(onTheWay)?.review]).toEqual([false, {possible: false}]);
  clock.now += HOUR_MS;
  expect(cardOf(onTheWay)).toMatchObject({shipmentStatus: 'shipped', review: {possible: true}});
  const late = shipments.find(shipment => shipment !== onTheWay && cardOf(shipment)?.review?.possible)!;

  // A repeated request returns the same rating.
  const first = orderRatings.rate(onTheWay, rating);
  expect(orderRatings.rate(onTheWay, {...rating, callMe: true}).id).toBe(first.id);
  expect(cardOf(onTheWay)?.review).toEqual({possible: false});
  clock.now += HOUR_MS;
  expect(cardOf(onTheWay)).toBeUndefined();
  expect(cardOf(late)).toBeDefined();
  clock.now += 12 * HOUR_MS;
  expect(cardOf(late)).toBeUndefined();
});
