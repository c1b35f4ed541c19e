import * as z from '@lmco/core-schema';
import {convertDtoToProduct} from '@lmco/smodule-products';
import {expect, it} from 'vitest';
import {PharmacyRetailersHttpSchema} from '../packages/cart/fmodule-recipe-drug-modal/src/server';
import {PharmacyGoodsHttpSchema} from '../packages/home/fmodule-pharmacies-shelves/src/server';
import {StoresHttpSchema} from '../packages/shops/smodule-stores/src/server';
import {buildService} from './app';
import {timestampOf} from './time';
import {houseAt} from './world/town';

const service = await buildService({now: () => timestampOf('2026-03-05', '14:00')});
const home = houseAt('улица Баумана, 36').point;
const sendRequest = async (path: string, {lat, lon} = home) =>
  (await service.inject(`${path}${path.includes('?') ? '&' : '?'}lat=${lat}&lon=${lon}`)).json();

it('lists pharmacies with pickup only in the customer’s own town', async () => {
  const read = (answer: unknown) => z.parse(PharmacyRetailersHttpSchema.shape, answer).retailers;
  expect(read(await sendRequest('/pharmacy/retailers')).map(({name}) => name)).toContain('Ёж и пилюля');
  expect(read(await sendRequest('/pharmacy/retailers', {lat: 55.7558, lon: 37.6173}))).toEqual([]);
});

it('lists pharmacies with delivery and with pickup only, each once and with its delivery method', async () => {
  const list = await sendRequest(
    '/stores?label_code=pharmacy&shipping_method=courier_and_pickup&page=1&per_page=200',
  );
  const {stores} = z.parse(StoresHttpSchema.shape, list);
  expect(stores.map(({retailer, defaultShippingMethod}) => [retailer.name, defaultShippingMethod])).toEqual([
    ['Мята и ромашка', 'by_courier'],
    ['Ёж и пилюля', 'pickup'],
  ]);
});

it('shows only products that can be delivered to any customer', async () => {
  const {shelves} = z.parse(PharmacyGoodsHttpSchema.shape, await sendRequest('/pharmacy/shelves'));
  expect(shelves.length).toBeGreaterThan(0);
  const goods = shelves.flatMap(({products}) => products.map(dto => convertDtoToProduct(dto)));
  expect(goods.filter(({isPrescriptionDrug, active}) => isPrescriptionDrug || !active)).toEqual([]);
});
