import * as z from '@lmco/core-schema';
import {expect, it} from 'vitest';
import {BadgesHttpSchema} from '../packages/goods/smodule-badges/src/server';
import {buildService} from './app';
import {createShelves} from './world/shelves';

const service = await buildService();
const customer = {tenant: 'lumeco', anonymousId: 'device', userLoyalties: [], platform: 'IOS'};
const sendRequest = async (url: string, request: object) => {
  const answer = await service.inject({method: 'POST', url, payload: {...customer, ...request}});
  return z.parse(BadgesHttpSchema.shape, answer.json()).badges;
};

it('gives badges to few products, never to medicines or alcohol, and the same in all stores of a retailer', async () => {
  const offers = createShelves().offers(201);
  const productSku = offers.map(({goods}) => goods.sku);
  const badges = await sendRequest('/badges', {productSku, storeId: '201', retailerId: '2'});
  const share = Object.keys(badges).length / offers.length;
  expect(share).toBeGreaterThan(0.03);
  expect(share).toBeLessThan(0.15);
  const praised = offers.filter(({goods}) => badges[goods.sku]?.bottomLeft);
  expect(praised.filter(({goods}) => goods.restriction)).toEqual([]);
  expect(await sendRequest('/badges/multi', {retailersProductSku: [{retailerId: 2, productSku}]})).toEqual(
    badges,
  );
});
