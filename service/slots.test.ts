import * as z from '@lmco/core-schema';
import fastify from 'fastify';
import {expect, it} from 'vitest';
import {DeliveryWindowSchema} from '../packages/cart/smodule-current-order/src/order/delivery-window';
import {
  FullShippingRatesResponseSchema,
  ShippingRateHttpResponseSchema,
} from '../packages/checkout/fmodule-delivery-dates/src/server';
import {createContext} from './context';
import {routes} from './routes/slots';
import {timestampOf, townTime} from './time';
import {createCarts} from './world/carts';
import {termsOf} from './world/delivery-terms';
import {findRetailer} from './world/retailers';
import {createShelves} from './world/shelves';
import {createSlots, dayOf, type OfferedSlot, ON_DEMAND_ID} from './world/slots';
import {storesFor} from './world/stores';
import {houseAt} from './world/town';

const home = houseAt('улица Баумана, 36').point;

/** Starts on a Thursday. */
const setUp = (time: string) => {
  let now = timestampOf('2026-03-05', time);
  const context = createContext({now: () => now, print: () => {}});
  const slots = context.store(createSlots).current;
  const cart = {sum: 100_000, weight: 3000};
  return {
    slots,
    setTime: (later: string, days = 0) => {
      now = timestampOf('2026-03-05', later, days);
    },
    /** Whether a time slot is on this day, as customers see it. */
    isOn:
      (date: string) =>
      ({window}: OfferedSlot) =>
        dayOf(window, now) === date,
    offered: (retailerId: number, method: 'by_courier' | 'pickup' = 'by_courier') => {
      const store = storesFor(home).find(known => known.retailerId === retailerId)!;
      return {store, list: slots.of(store, {to: home, method, cart})};
    },
    /** The delivery terms that lists and the cart show for the same store. */
    terms: (retailerId: number, method: 'by_courier' | 'pickup' = 'by_courier') =>
      termsOf(storesFor(home).find(known => known.retailerId === retailerId)!, {to: home, method, cart, now}),
  };
};

it('starts with the time and price that lists show for the store, at any hour', () => {
  const town = setUp('00:30');
  for (const time of ['00:30', '07:30', '11:00', '18:30', '22:50', '23:50']) {
    town.setTime(time);
    for (const {retailerId} of storesFor(home)) {
      const name = `${findRetailer(retailerId)!.name} at ${time}`;
      for (const method of ['by_courier', 'pickup'] as const) {
        const {next, price} = town.terms(retailerId, method);
        const [first] = town.offered(retailerId, method).list;
        expect(first && Date.parse(first.window.startsAt), name).toBe(
          next ? Math.floor(next.startsAt / 1000) * 1000 : undefined,
        );
        expect(first?.price, name).toEqual(next ? price : undefined);
      }
    }
  }
});

it('removes time slots that have passed or are fully booked', () => {
  const town = setUp('09:30');
  const {store, list} = town.offered(1);
  const isToday = town.isOn('2026-03-05');
  const today = list.filter(isToday);
  expect(today[0]?.window.id).toBe(ON_DEMAND_ID);
  const [, next] = today;
  for (let order = 0; order < 20; order++) town.slots.reserveSlot(store, next!.window);
  expect(town.offered(1).list.map(({window}) => window.id)).not.toContain(next!.window.id);
  town.slots.releaseSlot(store, next!.window);
  town.setTime('20:30');
  const evening = town.offered(1).list;
  expect(evening.filter(isToday).length).toBeLessThan(today.length);
  town.setTime('23:30');
  expect(town.offered(1).list.some(isToday)).toBe(false);
  // Delivery as soon as possible is shown under today, even if the order arrives after midnight.
  expect(town.offered(14).list.filter(isToday)).toMatchObject([{window: {id: ON_DEMAND_ID}}]);
});

it('charges more at peak times and less at quiet ones, and offers no choice where delivery is always immediate', () => {
  const town = setUp('09:30');
  const prices = new Map<string, Set<number>>();
  for (const {retailerId} of storesFor(home)) {
    const {vertical, delivery} = findRetailer(retailerId)!;
    const {list} = town.offered(retailerId);
    if (vertical === 'restaurant' || delivery?.express) expect(list.length).toBeLessThanOrEqual(1);
    for (const {window, price, isQuiet} of list.filter(({window}) => window.kind === 'courier')) {
      const {time} = townTime(Date.parse(window.startsAt));
      if (price.surge > 0) expect(time >= '18:00' && time < '21:00').toBe(true);
      const kind = price.surge > 0 ? 'rush' : isQuiet ? 'quiet' : 'usual';
      prices.set(
        `${retailerId} ${kind}`,
        new Set([...(prices.get(`${retailerId} ${kind}`) ?? []), price.delivery]),
      );
    }
  }
  const kinds = [...prices.keys()].map(key => key.split(' ')[1]);
  expect(new Set(kinds)).toEqual(new Set(['rush', 'quiet', 'usual']));
  for (const [key, usual] of prices)
    if (key.endsWith('usual')) {
      const rush = prices.get(key.replace('usual', 'rush'));
      if (rush) expect(Math.min(...rush)).toBeGreaterThan(Math.max(...usual));
    }
});

it('responds in the format that the app reads, for delivery and pickup', async () => {
  const context = createContext({now: () => timestampOf('2026-03-05', '12:00'), print: () => {}});
  const app = fastify();
  routes(app, context);
  const carts = context.store(createCarts).current;
  const address = {city: '', cityId: '1', street: '', building: '', deliveryToDoor: false};
  const cart = carts.create({...home, ...address});
  const store = storesFor(home).find(({retailerId}) => retailerId === 1)!;
  const [offer] = context.store(createShelves).current.offers(store.id);
  carts.add(cart, {offerId: offer!.id, packs: 2, options: []});
  const url = `/shipments/${cart.number}-${store.id}/shipping_rates`;
  const sendRequest = async (path: string) => (await app.inject(path)).json();
  for (const kind of ['BY_COURIER', 'PICKUP'] as const) {
    carts.chooseStore(cart, store.id, kind);
    const {shippingRates, meta} = z.parse(
      FullShippingRatesResponseSchema.shape,
      await sendRequest(`${url}/full`),
    );
    for (const {deliveryWindow} of shippingRates) z.parse(DeliveryWindowSchema, deliveryWindow);
    expect(meta.availableDays).toHaveLength(4);
    const day = await sendRequest(`${url}?date=${meta.availableDays[1]}`);
    const {shippingRates: ofDay} = z.parse(ShippingRateHttpResponseSchema.shape, day);
    expect(shippingRates).toEqual(expect.arrayContaining(ofDay));
    expect(ofDay.length).toBeGreaterThan(0);
    const short = z.parse(
      FullShippingRatesResponseSchema.shape,
      await sendRequest(`${url}/full?with_options=true`),
    );
    expect(short.shippingRates.length).toBeLessThanOrEqual(kind === 'PICKUP' ? 2 : 3);
  }
});
