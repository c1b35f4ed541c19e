// @vitest-environment node
import {expect, it} from 'vitest';
import {createContext} from './context';
import type {SeenSum} from './seen-sum';
import {createAddedGoods} from './world/added-goods';
import {priceOf} from './world/cart-lines';
import {createCarts} from './world/carts';
import {customers} from './world/customers';
import {createPayments} from './world/payments';
import {createPlacedOrders, stageOf} from './world/placed-orders';
import {createShelves} from './world/shelves';

const setUp = () => {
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
  const offers = shelves
    .offers(sent.shipment.storeId)
    .filter(({left, goods}) => left > 10 && goods.options.length === 0 && !goods.restriction);
  const addedGoods = context.store(createAddedGoods).current;
  const carts = context.store(createCarts).current;
  const cart = carts.ofAccount(id)!;
  const read = () => ({
    cartNumber: cart.number,
    companyId: null as number | null,
    seen: carts.goodsTotalsOf(cart, sent.shipment.storeId).sum as SeenSum,
  });
  return {
    context,
    sent,
    offers,
    offer: offers[0]!,
    shelves,
    addedGoods,
    carts,
    cart,
    read,
    add: (requestId: string, packs: number, offer = offers[0]!) =>
      addedGoods.addProduct(sent, {
        requestId,
        sku: offer.retailerSku,
        packs,
        companyId: null,
        seen: priceOf(offer, {packs, options: []}).sum as SeenSum,
      }),
    costs: () => sent.shipment.costs,
    wait: (minutes: number) => {
      now += minutes * 60_000;
    },
  };
};

it('adds a repeated request only once, and adds nothing that can’t be paid', () => {
  const {context, add, sent, offer, shelves, costs} = setUp();
  const before = costs();
  // The first response was lost, so the app sends the request again, now with one pack more.
  add('one', 1);
  add('one', 2);
  add('one', 2);
  expect(costs().total - before.total).toBe(costs().goods - before.goods);
  expect(costs().goods - before.goods).toBe(2 * offer.price);
  expect(costs().delivery).toBe(before.delivery);
  expect(shelves.find(offer.id)!.left).toBe(offer.left - 2);

  // If the order's card is declined, nothing is added.
  const refusing = context
    .store(createPayments)
    .current.addCard(sent.order.accountId, '2200000000001085', '09/29');
  sent.order.paymentToolId = String(refusing.id);
  const known = costs();
  expect(add('two', 2)).toMatchObject({refusal: {type: 'payment'}});
  expect(costs()).toBe(known);
});

it('moves the cart’s goods into the order, but only once', () => {
  const {addedGoods, sent, offer, carts, cart, read, costs} = setUp();
  carts.add(cart, {offerId: offer.id, packs: 3, options: []});
  const agreed = read();
  const before = costs();
  expect(addedGoods.mergeCart(sent, agreed, cart)).toEqual({order: sent.order});
  const after = costs();
  expect(after.goods - before.goods).toBe(3 * offer.price);
  expect(cart.lines).toEqual([]);
  expect(addedGoods.mergeCart(sent, agreed, cart)).toEqual({order: sent.order});
  expect(costs()).toBe(after);

  // The response was lost and the customer has added more since, so the retry must not claim that all of it
  // is in the order.
  const more = {...agreed, seen: (agreed.seen + 100_00) as SeenSum};
  expect(addedGoods.mergeCart(sent, more, cart)).toMatchObject({refusal: {type: 'cart_changed'}});
});

it('reports that nothing can be added if the order has been cancelled in the meantime', () => {
  const {context, add, sent} = setUp();
  add('one', 1);
  context.store(createPlacedOrders).current.cancel(sent.order, sent.shipment);
  for (const request of ['one', 'two'])
    expect(add(request, 1)).toMatchObject({refusal: {text: expect.stringContaining('отменён')}});
});

it.each<[string, (town: ReturnType<typeof setUp>) => void]>([
  ['payer', ({sent}) => Object.assign(sent.order, {company: {id: 501, name: 'ООО «Ровный горизонт»'}})],
  ['address', ({cart}) => Object.assign(cart, {address: {...cart.address, apartment: '13'}})],
  ['cart_changed', ({carts, cart, offer}) => carts.add(cart, {offerId: offer.id, packs: 7, options: []})],
])(
  'doesn’t merge the cart into the order if this has changed since the customer agreed: %s',
  (type, change) => {
    const town = setUp();
    const {addedGoods, sent, offer, carts, cart, read, costs} = town;
    carts.add(cart, {offerId: offer.id, packs: 2, options: []});
    const agreed = read();
    const before = costs();
    change(town);
    expect(addedGoods.mergeCart(sent, agreed, cart)).toMatchObject({refusal: {type}});
    expect([costs(), cart.lines.length]).toEqual([before, 1]);
  },
);

it('counts goods already in the order for bulk prices and limits, and charges nothing for weight', () => {
  const {add, offers, sent, costs} = setUp();
  const cheaperFrom3 = offers.find(({tiers}) => tiers[0]?.from === 3)!;
  const before = costs();
  add('two', 2, cheaperFrom3);
  add('one more', 1, cheaperFrom3);
  expect(costs().goods - before.goods).toBe(3 * cheaperFrom3.tiers[0]!.price);

  const limited = offers.find(({limit}) => limit === 5)!;
  add('most', 4, limited);
  expect(add('too many', 2, limited)).toMatchObject({refusal: {text: expect.stringContaining('только 1')}});

  const heavy = offers.toSorted((one, other) => other.goods.grams - one.goods.grams);
  const refusals = heavy.map((offer, index) => add(`heavy ${index}`, Math.min(offer.limit ?? 3, 3), offer));
  expect(refusals).toContainEqual({refusal: expect.objectContaining({type: 'overweight'})});
  expect(costs().delivery).toBe(before.delivery);
  expect(costs().total - before.total).toBe(costs().goods - before.goods);
  expect(costs().goods).toBe(sent.shipment.lines.reduce((sum, line) => sum + line.sum, 0));
});

it('adds nothing once the order is packed', () => {
  const {add, wait} = setUp();
  wait(24 * 60);
  expect(add('late', 1)).toMatchObject({refusal: {type: 'shipment_state'}});
});
