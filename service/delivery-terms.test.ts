// @vitest-environment node
import * as z from '@lmco/core-schema';
import fastify from 'fastify';
import {expect, it} from 'vitest';
import {parseRequest} from '../packages/shops/smodule-delivery-terms/src/format/request';
import {parseResponse} from '../packages/shops/smodule-delivery-terms/src/format/response';
import {responseDTOSchema} from '../packages/shops/smodule-delivery-terms/src/format/schema';
import {StoresHttpSchema} from '../packages/shops/smodule-stores/src/server';
import {makeAnswer} from '../packages/system/smodule-http/src/answers';
import {createContext} from './context';
import {routes} from './routes/delivery-terms';
import {routes as storeRoutes} from './routes/stores';
import {timestampOf} from './time';
import {createCarts} from './world/carts';
import {termsOf} from './world/delivery-terms';
import {findRetailer} from './world/retailers';
import {createShelves} from './world/shelves';
import type {Store} from './world/shop-model';
import {storesFor} from './world/stores';
import {houseAt} from './world/town';

const home = houseAt('улица Баумана, 36').point;
const village = houseAt('Родниковая улица, 10').point;
/** On a Thursday. */
const at = (time: string) => timestampOf('2026-03-05', time);

const setUp = (time: string) => {
  let now = at(time);
  const context = createContext({now: () => now, print: () => {}});
  const app = fastify();
  routes(app, context);
  storeRoutes(app, context);
  const carts = context.store(createCarts).current;
  const address = {city: '', cityId: '1', street: '', building: '', deliveryToDoor: false};
  const cart = carts.create({...home, ...address});
  return {
    setTime: (later: string) => {
      now = at(later);
    },
    /** Adds goods of a store to the cart until they cost this many roubles. */
    fill: (storeId: number, roubles: number) => {
      for (const {id: offerId, price, left} of context.store(createShelves).current.offers(storeId)) {
        const packs = Math.ceil((roubles * 100 - carts.goodsTotalsOf(cart, storeId).sum) / price);
        if (left > 0 && packs > 0) carts.add(cart, {offerId, packs, options: []});
      }
      return carts.goodsTotalsOf(cart, storeId);
    },
    /** The response as the app parses it. */
    ask: async (storeId: number, {shippingMethod = 'by_courier', place = home} = {}) => {
      const params = {storeId, orderNumber: '', cartUuid: cart.uuid, shippingMethod, ...place, cartTotal: 0};
      const document = parseRequest(params, {requestBetterSlot: true});
      if (!document.ok) throw new Error(document.error);
      const answer = await app.inject({
        method: 'POST',
        url: '/delivery-conditions',
        payload: document.success,
      });
      z.parse(responseDTOSchema, answer.json());
      const terms = parseResponse(makeAnswer(answer.json()), {splitLinearToSteps: true});
      if (!terms.ok) throw new Error(terms.error.code);
      return terms.success;
    },
    list: async () => {
      const url = `/stores?lat=${home.lat}&lon=${home.lon}`;
      return z.parse(StoresHttpSchema.shape, (await app.inject(url)).json()).stores;
    },
  };
};

it('returns the same delivery terms for each store as the lists of stores, at any hour', async () => {
  const service = setUp('03:00');
  for (const time of ['03:00', '11:00', '13:30', '19:00', '22:50']) {
    service.setTime(time);
    for (const store of await service.list()) {
      const {store: known, conditions} = await service.ask(store.id);
      const {nextDelivery} = conditions;
      expect(
        [
          nextDelivery?.startsAt,
          nextDelivery && conditions.deliveryPrice,
          conditions.minCartAmount,
          conditions.minDeliveryPrice,
          conditions.maxDeliveryPrice,
          conditions.surgeOn,
          known.isDisabledBySurge,
          known.schedule?.openingAt,
        ],
        `${store.name} at ${time}`,
      ).toEqual([
        store.nextDelivery?.startsAt,
        store.nextDelivery?.price,
        store.minimumOrderAmount,
        store.deliveryConditions?.minDeliveryPrice,
        store.deliveryConditions?.maxDeliveryPrice,
        store.deliveryConditions?.surge,
        store.deliveryConditions?.isDisabledBySurge,
        store.schedule?.openingAt,
      ]);
    }
  }
});

it('charges less to deliver a larger cart, more for a heavy one, and adds the service fee', async () => {
  const service = setUp('11:00');
  // The minimum order is 500 roubles. Delivery costs 99 roubles, and nothing from 1500.
  const {id} = storesFor(home).find(({retailerId}) => retailerId === 2)!;
  const {conditions: empty} = await service.ask(id);
  expect(empty).toMatchObject({minCartAmount: 500, deliveryPrice: 99, serviceCharge: {price: 0, percent: 2}});
  const {sum, weight} = service.fill(id, 1200);
  const {conditions: filled} = await service.ask(id);
  expect(filled).toMatchObject({
    deliveryPrice: 99,
    pricingDetails: {
      steps: [{step: 'current'}, {step: 'next', lackPrice: Math.ceil((150_000 - sum) / 100)}],
    },
  });
  expect(filled.serviceCharge?.price).toBe(Math.round((sum * 2) / 10_000));
  expect(weight).toBeGreaterThan(0);
  service.fill(id, 40_000);
  const {conditions: heavy} = await service.ask(id);
  expect(heavy).toMatchObject({deliveryPrice: 0, serviceCharge: {price: 99}, overweight: {isOverload: true}});
  expect(heavy.overweight.price).toBeGreaterThan(0);
  expect(heavy.nextDelivery).toBeUndefined();
});

it('charges what linear delivery pricing promises, also for new customers and at peak times', async () => {
  const evenly = storesFor(home).filter(({retailerId}) => findRetailer(retailerId)?.delivery?.linearPricing);
  expect(evenly.length).toBeGreaterThan(1);
  for (const time of ['11:00', '19:00'])
    for (const store of evenly) {
      const {conditions} = await setUp(time).ask(store.id);
      const query = {to: home, method: 'by_courier', now: at(time)} as const;
      const {steps} = termsOf(store, query);
      expect(conditions.pricingDetails).toMatchObject({
        strategy: 'linear',
        steps: steps.slice(1).map(({from, price}) => ({cartAmount: from / 100, price: price / 100})),
      });
    }
});

it('doesn’t deliver to distant addresses, but offers pickup everywhere', async () => {
  const service = setUp('11:00');
  expect((await service.ask(101, {place: village})).conditions.nextDelivery).toBeUndefined();
  const {conditions} = await service.ask(101, {place: village, shippingMethod: 'pickup'});
  expect(conditions).toMatchObject({deliveryPrice: 0, nextDelivery: {kind: 'pickup'}, surgeOn: false});
});

it('raises prices in the evening, and offers a cheaper time slot later', () => {
  const evening = storesFor(home).map(store => {
    const query = {to: home, method: 'by_courier'} as const;
    return {
      store,
      calm: termsOf(store, {...query, now: at('17:59')}),
      busy: termsOf(store, {...query, now: at('18:00')}),
    };
  });
  expect(evening.filter(({calm}) => calm.hasSurge || calm.refusal === 'full')).toEqual([]);
  const raised = evening.filter(({busy}) => busy.hasSurge);
  expect(raised.length).toBeGreaterThan(evening.length / 5);
  // An order for tomorrow costs no more because of today's peak.
  expect(raised.map(({busy}) => busy.next?.kind)).toEqual(raised.map(() => 'on_demand'));
  for (const {store, calm, busy} of raised) {
    expect(busy.price.delivery, store.address).toBe(calm.price.delivery + busy.price.surge);
    if (!busy.cheaper) continue;
    expect(busy.cheaper.price).toEqual(calm.price);
    expect(busy.cheaper.next.startsAt).toBeGreaterThanOrEqual(at('21:00'));
  }
  expect(raised.some(({busy}) => busy.cheaper)).toBe(true);
});

it('has a few restaurants that take no orders until the peak is over', () => {
  const week = [0, 1, 2, 3, 4, 5, 6].flatMap(later => {
    const now = timestampOf('2026-03-05', '20:59', later);
    const terms = (store: Store, time: number) => termsOf(store, {to: home, method: 'by_courier', now: time});
    return storesFor(home)
      .filter(store => terms(store, now).refusal === 'full')
      .map(store => ({
        vertical: findRetailer(store.retailerId)?.vertical,
        during: terms(store, now).next,
        isStillFull: terms(store, now + 60_000).refusal === 'full',
      }));
  });
  expect(week.length).toBeGreaterThan(2);
  expect(week).toEqual(week.map(() => ({vertical: 'restaurant', during: null, isStillFull: false})));
});
