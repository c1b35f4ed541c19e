// @vitest-environment node
import * as z from '@lmco/core-schema';
import {decamelizeKeys} from '@lmco/core-utils';
import {afterAll, beforeAll, expect, it} from 'vitest';
import {
  AccountAddressListResponseSchema,
  CheckDeliveryAvailabilityResponseSchema,
} from '../packages/places/smodule-account-addresses/src/server';
import {buildService} from './app';
import {encipherPhone} from './phone-cipher';
import {customers} from './world/customers';
import {findRetailer} from './world/retailers';
import {storesFor} from './world/stores';
import {houseAt} from './world/town';

const {phone} = customers.regular;

let service: Awaited<ReturnType<typeof buildService>>;
let headers: {authorization: string};

const sendRequest = async (method: 'GET' | 'POST' | 'PUT' | 'DELETE', url: string, payload?: object) => {
  const body = payload && {payload: decamelizeKeys(payload) as object};
  const answer = await service.inject({method, url, ...body, headers});
  return {status: answer.statusCode, body: answer.body === '' ? undefined : answer.json()};
};
const list = async () =>
  z.parse(AccountAddressListResponseSchema.shape, (await sendRequest('GET', '/account/addresses')).body).data;

beforeAll(async () => {
  service = await buildService({now: () => 0, print: () => {}});
  const {config} = (await service.inject('/configuration')).json();
  const enciphered = encipherPhone(phone, config.authentication.cipherKeyPhone);
  const post = (url: string, payload: object) => service.inject({method: 'POST', url, payload});
  await post('/phone_confirmations', {phone: enciphered});
  const {code} = (await service.inject(`/__control/sms/${phone}`)).json();
  const {session} = (await post('/sessions', {phone: enciphered, code})).json();
  headers = {authorization: `Token token=${session.accessToken}`};
});
afterAll(() => service.close());

it('stores each address of a customer once, and clears the fields that an update leaves out', async () => {
  expect((await service.inject('/account/addresses')).statusCode).toBe(401);
  const [home, ...others] = await list();
  expect(others).toHaveLength(customers.regular.homes.length - 1);
  const {id: _, fullAddress: __, ...flat} = {...home!, apartment: '77'};
  const added = [
    await sendRequest('POST', '/account/addresses', flat),
    await sendRequest('POST', '/account/addresses', flat),
  ];
  const {id} = added[0]!.body.data;
  expect(added[1]!.body.data.id).toBe(id);
  expect((await list()).map(address => address.id)).toEqual([id, home!.id, ...others.map(other => other.id)]);

  const {apartment: ___, ...emptied} = flat;
  await sendRequest('PUT', `/account/addresses/${id}`, emptied);
  expect((await list())[0]!.apartment).toBeUndefined();
  const deleted = [
    await sendRequest('DELETE', `/account/addresses/${id}`),
    await sendRequest('DELETE', `/account/addresses/${id}`),
  ];
  expect(deleted.map(({status}) => status)).toEqual([204, 404]);
});

it('reports which addresses a retailer delivers to', async () => {
  const {point: near} = houseAt('улица Баумана, 36');
  const {point: far} = houseAt('Родниковая улица, 10');
  const retailer_slug = findRetailer(storesFor(near)[0]!.retailerId)!.slug;
  const addresses = [
    {uuid: 'near', ...near},
    {uuid: 'far', ...far},
  ];
  const {body} = await sendRequest('POST', '/account/addresses/availability', {retailer_slug, addresses});
  expect(z.parse(CheckDeliveryAvailabilityResponseSchema.shape, body).data).toEqual([
    {addressUuid: 'near', available: true},
    {addressUuid: 'far', available: false},
  ]);
});

it('removes a deleted label from the addresses too', async () => {
  const {body} = await sendRequest('POST', '/account/address_tags', {name: 'Дача'});
  expect((await list()).filter(({tagName}) => tagName === 'Дача')).toHaveLength(1);
  await sendRequest('DELETE', `/account/address_tags/${body.data.id}`);
  expect((await list()).filter(({tagName}) => tagName === 'Дача')).toEqual([]);
});
