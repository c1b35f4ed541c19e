import * as z from '@lmco/core-schema';
import {afterAll, expect, it} from 'vitest';
import {
  EntitiesResultDTOSchema,
  type ListedProductDTO,
  ReplacementsSchema,
} from '../packages/catalogue/smodule-product-list-paginator/src/server';
import {buildService} from './app';
import {houseAt} from './world/town';

const service = await buildService();
afterAll(() => service.close());

const read = async (query: string) => {
  const answer = await service.inject(encodeURI(`/catalog/entities?limit=24&productsOffset=0&${query}`));
  const page = z.parse(EntitiesResultDTOSchema.shape, answer.json());
  return {...page, products: page.entities as readonly ListedProductDTO[]};
};

it('sorts and filters the products of a category', async () => {
  const milk = await read('sort=price_asc&sid=101&tid=11');
  const prices = milk.products.map(({price}) => price);
  expect(prices).toEqual(prices.toSorted((one, other) => one - other));
  const cheaper = await read('sort=popularity&sid=101&tid=11&filter[discounted]=1');
  expect(cheaper.meta.total).toBeLessThan(milk.meta.total!);
  expect(cheaper.products.every(({price, originalPrice}) => price < originalPrice)).toBe(true);
  expect((await service.inject('/catalog/entities?limit=1&productsOffset=0&sort=x&sid=9')).statusCode).toBe(
    404,
  );
});

it('finds products in all nearby stores, with their retailer and delivery time', async () => {
  const {lat, lon} = houseAt('улица Баумана, 36').point;
  const {products} = await read(`sort=price_asc&q=молоко&lat=${lat}&lon=${lon}&shippingMethod=by_courier`);
  expect(products.length).toBeGreaterThan(10);
  expect(new Set(products.map(({store}) => store?.id)).size).toBeGreaterThan(1);
  for (const {name, storeId, store, retailer, retailerId} of products) {
    expect(name.toLowerCase()).toContain('молоко');
    expect([store?.id, retailer?.id]).toEqual([storeId, retailerId]);
  }
});

it('offers replacements of the same kind, page by page', async () => {
  const [wanted] = (await read('sort=popularity&sid=101&tid=1101')).products;
  const sendRequest = async (offset: number) => {
    const answer = await service.inject({
      method: 'POST',
      url: '/recommendations/all/substitute',
      payload: {
        context: {app: {ext: {storeId: 101, sku: wanted!.sku}}},
        ext: {paging: {limit: 4, offset}},
      },
    });
    return z.parse(ReplacementsSchema, answer.json());
  };
  const [first, second] = [await sendRequest(0), await sendRequest(4)];
  expect([first.meta, second.meta]).toEqual([
    {offset: 4, nextPage: 2},
    {offset: 8, nextPage: 3},
  ]);
  const skus = [...first.products, ...second.products].map(({sku}) => sku);
  expect(new Set([...skus, wanted!.sku]).size).toBe(9);
});
