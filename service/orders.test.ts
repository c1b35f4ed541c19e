// @vitest-environment node
import type {InjectOptions} from 'fastify';
import {afterAll, beforeAll, expect, it} from 'vitest';
import {buildService} from './app';
import {encipherPhone} from './phone-cipher';
import {createShelves} from './world/shelves';
import {storesFor} from './world/stores';
import {houseAt} from './world/town';

let service: Awaited<ReturnType<typeof buildService>>;
beforeAll(async () => {
  service = await buildService({print: () => {}});
});
afterAll(() => service.close());

const {point, city, street, number: building} = houseAt('улица Баумана, 36');
const store = storesFor(point)[0]!;
const offers = createShelves().offers(store.id);
const [milk, other] = offers.filter(
  ({goods, left, limit}) => left > 5 && !limit && !goods.restriction && !goods.options.length,
);

const ask = async (method: InjectOptions['method'], url: string, payload?: object, authorization = '') => {
  const answer = await service.inject({method, url, payload, headers: {authorization}});
  return {status: answer.statusCode, ...answer.json()};
};

const signIn = async () => {
  const {config} = await ask('GET', '/configuration');
  const phone = encipherPhone('9161234567', config.authentication.cipherKeyPhone);
  await ask('POST', '/phone_confirmations', {phone});
  const {code} = await ask('GET', '/__control/sms/9161234567');
  return `Token token=${(await ask('POST', '/sessions', {phone, code})).session.accessToken}`;
};

const line = (orderNumber: string, {id, storeId, retailerSku} = milk!, packs = 2) => ({
  lineItem: {orderNumber, productId: id, packs, options: []},
  offerAttributes: {storeId, retailerSku},
});

it('shows one cart to both engines, and goes nowhere until it is told to', async () => {
  const {order} = await ask('POST', '/orders');
  expect([order.address, order.shipments]).toEqual([null, []]);
  expect(await ask('POST', '/line_items', line(order.number))).toMatchObject({
    status: 422,
    errorMessages: [{humanMessage: 'Этот магазин не доставляет по вашему адресу'}],
  });
  const place = new URLSearchParams({
    shipping_method_kind: 'by_courier',
    ...Object.fromEntries(
      Object.entries({...point, city, street, building}).map(([key, value]) => [
        `address_params[${key}]`,
        String(value),
      ]),
    ),
  });
  await ask('PUT', `/orders/${order.number}/transfer_method?${place}`);
  const {lineItem} = await ask('POST', '/line_items', line(order.number));
  await ask('POST', '/line_items', line(order.number, other, 1));
  await ask('PUT', `/line_items/${lineItem.id}`, {lineItem: {packs: 3}});
  const {data} = await ask('GET', `/carts/${order.uuid}`);
  expect(data.cart.items.map(({packs}: {packs: number}) => packs)).toEqual([3, 1]);
  const {order: filled} = await ask('GET', `/orders/${order.number}`);
  expect(filled.total).toBe(data.cart.clusters[0].aggregations.itemTotal);
  await ask('DELETE', `/shipments/${filled.shipments[0].number}`);
  expect((await ask('GET', `/orders/${order.number}`)).order.shipments).toEqual([]);
});

it('lets nobody else see or change a customer’s order', async () => {
  const customer = await signIn();
  const {order} = await ask('GET', '/orders/current', undefined, customer);
  const {lineItem} = await ask('POST', '/line_items', line(order.number), customer);
  const statuses = await Promise.all([
    ask('GET', `/orders/${order.number}`),
    ask('POST', '/line_items', line(order.number)),
    ask('PUT', `/line_items/${lineItem.id}`, {lineItem: {packs: 9}}),
    ask('DELETE', `/line_items/${lineItem.id}`),
    ask('DELETE', `/shipments/${order.number}-${store.id}`),
    ask('GET', '/orders/current'),
  ]);
  expect(statuses.map(({status}) => status)).toEqual([404, 404, 404, 404, 404, 401]);
  expect((await ask('DELETE', `/line_items/${lineItem.id}`, undefined, customer)).status).toBe(200);
});
