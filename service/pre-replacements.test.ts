// @vitest-environment node
import {afterAll, beforeAll, expect, it} from 'vitest';
import {buildService} from './app';
import {encipherPhone} from './phone-cipher';
import {openShelves} from './world/assortment';
import {customers} from './world/customers';
import {findRetailer} from './world/retailers';

let service: Awaited<ReturnType<typeof buildService>>;
beforeAll(async () => {
  service = await buildService({print: () => {}});
});
afterAll(() => service.close());

type Body = Record<string, unknown>;

const sendRequest = async (
  method: 'GET' | 'POST' | 'PUT',
  url: string,
  payload?: object,
  authorization = '',
) => {
  const answer = await service.inject({method, url, payload, headers: {authorization}});
  return {status: answer.statusCode, ...(answer.body === '' ? {} : answer.json())};
};

const signIn = async (digits: string) => {
  const {config} = await sendRequest('GET', '/configuration');
  const phone = encipherPhone(digits, config.authentication.cipherKeyPhone);
  await sendRequest('POST', '/phone_confirmations', {phone});
  const {code} = await sendRequest('GET', `/__control/sms/${digits}`);
  return `Token token=${(await sendRequest('POST', '/sessions', {phone, code})).session.accessToken}`;
};

it('delivers the replacement that the customer chose, and refuses choices of others or after collecting', async () => {
  const token = await signIn(customers.planner.phone);
  const {orders} = await sendRequest('GET', '/orders?page=1', undefined, token);
  const {number, store} = orders[0].shipments[0];
  const items = async (): Promise<Body[]> =>
    (await sendRequest('POST', '/pre_replacements', {shipment_number: number, items: []}, token)).data.items;
  const risky = (await items()).filter(({lowQuantity}) => lowQuantity);
  expect(risky).toHaveLength(2);

  const gone = risky[1]!;
  const {products} = await sendRequest('POST', '/recommendations/all/substitute', {
    context: {app: {ext: {storeId: store.id, sku: gone.productSku}}},
    ext: {paging: {limit: 1, offset: 0}},
  });
  const [other] = products;
  const choose = (
    authorization: string,
    retailerSku = other.retailerSku,
    target: object = {shipment_number: number},
  ) =>
    sendRequest(
      'PUT',
      '/pre_replacements/selection',
      {
        ...target,
        store_id: gone.storeId,
        retailer_sku: gone.retailerSku,
        selected: [
          {
            mini_image_url: '',
            small_image_url: '',
            name: '',
            price_type: 'per_item',
            unit_price: 1,
            retailer_sku: retailerSku,
            product_id: String(other.id),
            product_sku: other.sku,
          },
        ],
      },
      authorization,
    );
  expect(await choose(await signIn(customers.payer.phone))).toMatchObject({status: 404});
  // A product can't replace itself.
  expect(await choose(token, gone.retailerSku as string)).toMatchObject({status: 404});
  const soldOut = [...openShelves(findRetailer(Number(gone.retailerId))!, store.id).values()].find(
    ({left}) => left === 0,
  );
  expect(await choose(token, soldOut!.retailerSku)).toMatchObject({status: 404});
  // The customer chose at the checkout, but the request arrives after the order was placed.
  const cart = {order_number: String(number).replace(/-\d+$/, '')};
  expect(await choose(token, other.retailerSku, cart)).toMatchObject({status: 200});
  const chosen = (await items()).find(({retailerSku}) => retailerSku === gone.retailerSku);
  expect(chosen).toMatchObject({selected: [{productId: String(other.id)}]});

  await sendRequest('POST', '/__control/clock', {minutes: 170});
  const assembled = await sendRequest('GET', `/shipments/${number}/assembly_items`, undefined, token);
  const line = assembled.items.find((item: {product: Body}) => item.product.retailerSku === gone.retailerSku);
  expect(line.replacement.product.id).toBe(other.id);
  expect(await items()).toEqual([]);
  expect(await choose(token)).toMatchObject({status: 404});
});
