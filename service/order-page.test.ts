// @vitest-environment node
import {expect, it} from 'vitest';
import {buildService} from './app';
import {createContext} from './context';
import {encipherPhone} from './phone-cipher';
import {courierOf, createOrderPages, formatDay, performersOf} from './world/order-page';
import {createPlacedOrders, stageOf} from './world/placed-orders';
import {distance} from './world/town';

it('moves the courier towards the door, and names the shopper or courier only while they work on the order', () => {
  const context = createContext({print: () => {}});
  const service = 'http://torven.test';
  const {id} = context.accounts.byPhone('9161234567')!;
  const orders = context.store(createPlacedOrders).current.ofAccount(id);
  const order = orders.find(({shipments: [one]}) => stageOf(one!, context.now()) === 'shipping')!;
  const [shipment] = order.shipments;
  const {shippingAt, shippedAt} = shipment!.stepTimes;

  const metresLeft = [0, 0.3, 0.6, 0.99].map(share => {
    const now = shippingAt + (shippedAt - shippingAt) * share;
    const {shipment: courier} = courierOf(order, shipment!, now);
    return distance(courier!, order.address);
  });
  expect(metresLeft.toSorted((one, other) => other - one)).toEqual(metresLeft);
  expect(metresLeft.at(-1)).toBeLessThan(60);
  expect(courierOf(order, shipment!, shippedAt).shipment).toBeUndefined();

  const peopleAt = (now: number) =>
    performersOf(shipment!, {service, now}).map(({role, phone}) => [role, !!phone]);
  expect([shipment!.stepTimes.collectingAt, shippingAt, shippedAt].map(peopleAt)).toEqual([
    [['shopper', false]],
    [
      ['driver', true],
      ['shopper', false],
    ],
    [
      ['driver', false],
      ['shopper', false],
    ],
  ]);
  const page = context.store(createOrderPages).current(order, {service, now: shippingAt});
  expect(page.shipments[0]!.deliveryInfo?.titleText).toMatch(/^Приедет к\u00a0\d\d:\d0|\d\d:\d5$/);
});

it.each([
  ['2026-12-31T09:00+03:00', 'завтра'],
  ['2027-01-02T09:00+03:00', '2\u00a0января'],
  ['2025-12-29T09:00+03:00', '29\u00a0декабря 2025'],
])('names the year of a past day, but not of a coming one: %s', (day, text) =>
  expect(formatDay(Date.parse(day), Date.parse('2026-12-30T12:00+03:00'))).toBe(text),
);

it('shows the receipt to anyone who has its address, once the goods are handed over', async () => {
  const service = await buildService({print: () => {}});
  const sendRequest = async (url: string, authorization = '') => {
    const {statusCode, body} = await service.inject({url, headers: {authorization}});
    return {status: statusCode, body};
  };
  const {config} = JSON.parse((await sendRequest('/configuration')).body);
  const phone = encipherPhone('9161234567', config.authentication.cipherKeyPhone);
  await service.inject({method: 'POST', url: '/phone_confirmations', payload: {phone}});
  const {code} = JSON.parse((await sendRequest('/__control/sms/9161234567')).body);
  const session = await service.inject({method: 'POST', url: '/sessions', payload: {phone, code}});
  const customer = `Token token=${session.json().session.accessToken}`;

  const context = createContext({print: () => {}});
  const {id} = context.accounts.byPhone('9161234567')!;
  const orders = context.store(createPlacedOrders).current.ofAccount(id);
  const receiptOf = async (stage: string) => {
    const [shipment] = orders.find(({shipments: [one]}) => stageOf(one!, context.now()) === stage)!.shipments;
    const path = `/post-ordering/shipments/${shipment!.number}/receipts`;
    expect((await sendRequest(path)).status).toBe(401);
    return JSON.parse((await sendRequest(path, customer)).body).data.items[0];
  };
  expect(await receiptOf('collecting')).toMatchObject({state: 'PENDING'});
  const {url} = await receiptOf('shipped');
  expect((await sendRequest(new URL(url).pathname)).body).toContain('Кассовый чек');
  expect((await sendRequest('/receipts/1')).status).toBe(404);
  await service.close();
});
