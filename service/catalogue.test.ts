import * as z from '@lmco/core-schema';
import {expect, it} from 'vitest';
import {StoreCatalogueHttpSchema} from '../packages/fmodule-retailer-home/src/server';
import {convertDtoToProduct} from '../packages/smodule-products/src/convert';
import {buildService} from './app';

const service = await buildService();
const read = async (storeId: number) =>
  z.parse(StoreCatalogueHttpSchema.shape, (await service.inject(`/stores/${storeId}/catalogue`)).json());

it('shows all goods of a small shop, and the categories of a large one', async () => {
  const small = await read(301);
  expect(small.catalogType).toBe('flat');
  for (const {productsCount, products} of small.departments) expect(products).toHaveLength(productsCount);

  const large = await read(101);
  expect(large.catalogType).toBe('tree');
  expect(large.departments.length).toBeGreaterThan(8);
  expect(large.departments.every(({products}) => products === undefined)).toBe(true);
});

it('blurs what is only for adults, and knows no store that isn’t there', async () => {
  const products = (await read(1501)).departments.flatMap(({products = []}) => products);
  const wine = products.map(dto => convertDtoToProduct(dto)).find(({isAlcohol}) => isAlcohol)!;
  expect(wine.isAdult).toBe(true);
  const pictures = [...wine.images, ...wine.blurredImages].map(({smallUrl}) => smallUrl);
  const answers = await Promise.all(pictures.map(address => service.inject(new URL(address).pathname)));
  expect(answers.map(({statusCode}) => statusCode)).toEqual([200, 200]);
  expect((await service.inject('/stores/99999/catalogue')).statusCode).toBe(404);
});
