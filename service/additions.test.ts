// @vitest-environment node
import {expect, it} from 'vitest';
import {createContext} from './context';
import {createAdditions} from './world/additions';
import {createCarts} from './world/carts';
import {customers} from './world/customers';
import {createPayments} from './world/payments';
import {createPlacedOrders, stageOf} from './world/placed-orders';
import {createShelves} from './world/shelves';

const begin = () => {
  let now = Date.parse('2026-05-14T12:00:00+03:00');
  const context = createContext({now: () => now, print: () => {}});
  const {id} = context.accounts.byPhone(customers.regular.phone)!;
  const orders = context.store(createPlacedOrders).current.ofAccount(id);
  const find = (stage: string) =>
    orders
      .flatMap(order => order.shipments.map(shipment => ({order, shipment})))
      .find(({shipment}) => stageOf(shipment, now) === stage)!;
  const sent = find('ready');
  const shelves = context.store(createShelves).current;
  const [offer] = shelves
    .offers(sent.shipment.storeId)
    .filter(({left, goods}) => left > 10 && goods.options.length === 0 && !goods.restriction);
  return {
    context,
    sent,
    offer: offer!,
    shelves,
    additions: context.store(createAdditions).current,
    cart: context.store(createCarts).current.ofAccount(id)!,
    costs: () => sent.shipment.costs,
    wait: (minutes: number) => {
      now += minutes * 60_000;
    },
  };
};

it('adds a product once by its request, and takes only what is paid', () => {
  const {context, additions, sent, offer, shelves, costs} = begin();
  const before = costs();
  const add = (requestId: string, packs = 2) =>
    additions.addProduct(sent, {requestId, sku: offer.retailerSku, packs});
  // Who hasn't heard of the first one asks again, and for another one with it.
  add('one', 1);
  add('one');
  add('one');
  expect(costs().total - before.total).toBe(costs().goods - before.goods);
  expect(costs().goods - before.goods).toBe(2 * offer.price);
  expect(costs().delivery).toBe(before.delivery);
  expect(shelves.find(offer.id)!.left).toBe(offer.left - 2);

  // The card that the order was paid with doesn't pay for more.
  const refusing = context
    .store(createPayments)
    .current.addCard(sent.order.accountId, '2200000000001085', '09/29');
  sent.order.paymentToolId = String(refusing.id);
  const known = costs();
  expect(add('two')).toMatchObject({refusal: {type: 'payment'}});
  expect(costs()).toBe(known);
});

it('empties the cart into the order, and not a second time', () => {
  const {additions, sent, offer, cart, context, costs} = begin();
  context.store(createCarts).current.add(cart, {offerId: offer.id, packs: 3, options: []});
  const {number} = cart;
  const before = costs();
  expect(additions.mergeCart(sent, number, cart)).toEqual({order: sent.order});
  const after = costs();
  expect(after.goods - before.goods).toBe(3 * offer.price);
  expect(cart.lines).toEqual([]);
  expect(additions.mergeCart(sent, number, cart)).toEqual({order: sent.order});
  expect(costs()).toBe(after);
});

it('adds nothing once the bag is closed', () => {
  const {additions, sent, offer, wait} = begin();
  wait(24 * 60);
  expect(additions.addProduct(sent, {requestId: 'late', sku: offer.retailerSku, packs: 1})).toMatchObject({
    refusal: {type: 'shipment_state'},
  });
});
