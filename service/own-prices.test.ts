// @vitest-environment node
import {afterAll, beforeAll, beforeEach, expect, it} from 'vitest';
import {buildService} from './app';
import {customers} from './world/customers';
import {termsOf} from './world/delivery-terms';
import {retailers} from './world/retailers';
import {createShelves} from './world/shelves';
import {stores, storesFor} from './world/stores';
import {houseAt} from './world/town';

let service: Awaited<ReturnType<typeof buildService>>;
beforeAll(async () => {
  service = await buildService({print: () => {}});
});
afterAll(() => service.close());

let authorization = '';
const sendRequest = async (method: 'GET' | 'POST' | 'PUT', url: string, payload?: object) => {
  const answer = await service.inject({method, url, payload, headers: {authorization}});
  return answer.body === '' ? {} : answer.json();
};

beforeEach(async () => {
  await sendRequest('POST', '/__control/reset');
  await sendRequest('POST', '/__control/clock', {time: '12:00'});
  const {accessToken} = await sendRequest('POST', '/__control/sessions', {phone: customers.regular.phone});
  authorization = `Token token=${accessToken}`;
});

const kopecks = (sum: number) => Math.round(sum * 100);

type Shipment = Readonly<
  Record<'itemTotal' | 'assemblyCost' | 'deliveryCost' | 'serviceCharge' | 'total', number>
>;
const partsOf = ({itemTotal, assemblyCost, deliveryCost, serviceCharge}: Shipment) =>
  kopecks(itemTotal) + kopecks(assemblyCost) + kopecks(deliveryCost) + kopecks(serviceCharge);

/** Puts goods of this retailer into Anna's cart and starts the checkout. */
const checkOut = async (slug: string) => {
  const store = storesFor(houseAt('улица Баумана, 36').point).find(
    ({retailerId}) => retailers[retailerId - 1]!.slug === slug,
  )!;
  const {order: cart} = await sendRequest('GET', '/orders/current');
  const goods = createShelves()
    .offers(store.id)
    .filter(
      ({goods: {restriction, options}, left, limit}) => left > 9 && !limit && !restriction && !options.length,
    )
    .slice(0, 3);
  for (const {id, retailerSku} of goods) {
    const line = {order_number: cart.number, product_id: id, packs: 5, options: []};
    await sendRequest('POST', '/line_items', {
      line_item: line,
      offer_attributes: {store_id: store.id, retailer_sku: retailerSku},
    });
  }
  await sendRequest('POST', `/carts/${cart.uuid}/checkout`, {clusters: [{cluster_id: `store-${store.id}`}]});
  const choose = async (toolId: string) => {
    const order = {payment_tool_id: toolId, press_id: 'press'};
    return (await sendRequest('PUT', `/orders/${cart.number}/store`, {order})).order;
  };
  const place = async (total: number) => {
    await sendRequest('POST', `/orders/${cart.number}/completion`, {press_id: 'press', total});
    return (await sendRequest('GET', `/orders/${cart.number}`)).order;
  };
  return {number: cart.number as string, choose, place};
};

it.each([
  ['pena-i-puh', 49],
  ['dom-echpochmaka', 29],
])('includes the assembly fee of %s in every total', async (slug, assemblyCost) => {
  const {choose, place} = await checkOut(slug);
  const order = await choose('cash_desk');
  const [shipment] = order.shipments;
  expect(shipment.assemblyCost).toBe(assemblyCost);
  expect([kopecks(order.total), kopecks(shipment.total)]).toEqual([partsOf(shipment), partsOf(shipment)]);
  const {serviceRate} = await sendRequest('GET', `/shipments/${shipment.number}/service_rate`);
  expect(kopecks(serviceRate.total)).toBe(partsOf(shipment) - kopecks(shipment.itemTotal));
  expect(await place(order.total)).toMatchObject({state: 'complete', total: order.total});
});

it('charges no assembly fee at pickup points, as the app promises', () => {
  const {id} = retailers.find(({slug}) => slug === 'pena-i-puh')!;
  const priceOf = (isPoint: boolean) => {
    const store = stores().find(
      ({retailerId, isPickupPoint}) => retailerId === id && isPickupPoint === isPoint,
    )!;
    const question = {
      to: store.house.point,
      now: Date.parse('2026-12-01T12:00+03:00'),
      method: 'pickup',
    } as const;
    return termsOf(store, question).price.total;
  };
  expect([priceOf(true), priceOf(false)]).toEqual([0, 4900]);
});

it('charges the discounted price that was shown if the partner bank’s card is used', async () => {
  const {number, choose, place} = await checkOut('pudra');
  const {paymentTools} = await sendRequest('GET', `/orders/${number}/payment_tools`);
  const card = paymentTools.find(({data}: {data: {bankLogo?: string}}) => data.bankLogo);
  const {total, pricesBank, priceVariant} = await choose('cash_desk');
  expect([priceVariant, pricesBank.itemDiscountTotal > 0]).toEqual([null, true]);
  expect(kopecks(pricesBank.total + pricesBank.itemDiscountTotal)).toBe(kopecks(total));

  expect((await choose(card.id)).priceVariant).toBe('bank');
  const {confirmation} = await sendRequest('POST', `/orders/${number}/confirmation`, {
    total: pricesBank.total,
  });
  const {pathname, searchParams} = new URL(confirmation.url);
  await service.inject({
    method: 'POST',
    url: pathname,
    headers: {'content-type': 'application/x-www-form-urlencoded'},
    payload: `${searchParams}&decision=yes&code=1234`,
  });
  const placed = await place(pricesBank.total);
  const [shipment] = placed.shipments;
  expect(placed).toMatchObject({state: 'complete', total: pricesBank.total});
  expect(partsOf(shipment)).toBe(kopecks(placed.total));
  const lines: readonly {total: number}[] = shipment.lineItems;
  expect(lines.reduce((sum, line) => sum + kopecks(line.total), 0)).toBe(kopecks(shipment.itemTotal));
});
