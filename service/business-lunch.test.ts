import * as z from '@lmco/core-schema';
import {expect, it} from 'vitest';
import {ShelfHttpSchema} from '../packages/restaurants/fmodule-business-lunch/src/entry/server';
import {
  ComboFiltersHttpSchema,
  ComboListHttpSchema,
} from '../packages/restaurants/fmodule-business-lunch/src/list/server';
import {
  AnotherComboHttpSchema,
  DishListHttpSchema,
} from '../packages/restaurants/fmodule-business-lunch/src/shared/records';
import {buildService} from './app';
import {timestampOf} from './time';
import {houseAt} from './world/town';

const service = await buildService({now: () => timestampOf('2026-03-05', '12:00')});
const sendRequest = async <T>(
  {shape}: {shape: z.Schema<T, boolean>},
  path: string,
  payload: object,
): Promise<T> =>
  z.parse(shape, (await service.inject({method: 'POST', url: `/business_lunch/${path}`, payload})).json());

const coordinates = houseAt('улица Баумана, 24').point;
const list = (wishes: object) =>
  sendRequest(ComboListHttpSchema, 'combos', {coordinates, page: 1, amount: 1, dishTypeIds: [], ...wishes});

const sumOf = (dishes: readonly {price?: number | undefined}[]) =>
  dishes.reduce((sum, {price = 0}) => sum + price, 0);

it('offers lunches from open restaurants, priced as the sum of their dishes', async () => {
  const {shelves, count} = await sendRequest(ShelfHttpSchema, 'shelf', {coordinates});
  expect(count).toBeGreaterThanOrEqual(shelves.length);
  expect(shelves.length).toBeGreaterThan(4);
  for (const {dishSets, retailerName} of shelves) {
    const [{dishes, totalPrice}] = dishSets as [(typeof dishSets)[number]];
    expect(totalPrice, retailerName).toBe(sumOf(dishes));
    expect(new Set(dishes.map(({type}) => type)).size, retailerName).toBe(dishes.length);
    expect(dishes.every(({active}) => active)).toBe(true);
  }
  expect(await sendRequest(ShelfHttpSchema, 'shelf', {coordinates: {}})).toEqual({shelves: [], count: 0});
});

it('narrows the lunches by every filter that it offers', async () => {
  const {filters} = await sendRequest(ComboFiltersHttpSchema, 'filters', {coordinates});
  const all = await list({});
  for (const node of filters) {
    if (node.type === 'cuisines') {
      const found = await Promise.all(node.data.map(({id}) => list({cuisineId: id})));
      expect(found.every(({meta}) => meta.totalCount > 0 && meta.totalCount < all.meta.totalCount)).toBe(
        true,
      );
    }
    if (node.type === 'dishType') {
      const {lunches} = await list({dishTypeIds: [node.id]});
      expect(lunches.length, node.name).toBeGreaterThan(0);
      expect(lunches.every(({dishSets}) => dishSets[0]?.dishes.some(({type}) => type === node.id))).toBe(
        true,
      );
    }
    if (node.type === 'priceLimit') {
      const {lunches} = await list({priceLimit: node.min * 2, amount: 2});
      expect(lunches.length).toBeGreaterThan(0);
      expect(lunches.every(({dishSets}) => (dishSets[0]?.totalPrice ?? 0) <= node.min)).toBe(true);
    }
  }
});

it('returns a different lunch for each request, made of dishes on the restaurant’s list', async () => {
  const {lunches} = await list({});
  const [{storeId, dishSets}] = lunches as [(typeof lunches)[number]];
  const sets = await sendRequest(DishListHttpSchema, 'dishes', {storeId});
  const known = sets.flatMap(({dishes}) => dishes.map(({sku}) => sku));
  let dishesSku = dishSets[0]!.dishes.map(({sku}) => sku);
  const seen = new Set([dishesSku.join()]);
  for (let press = 0; press < 3; press++) {
    const {dishSet} = await sendRequest(AnotherComboHttpSchema, 'combos/another', {storeId, dishesSku});
    dishesSku = dishSet.dishes.map(({sku}) => sku);
    seen.add(dishesSku.join());
    expect(dishesSku.filter(sku => !known.includes(sku))).toEqual([]);
  }
  expect(seen.size).toBe(4);
});
