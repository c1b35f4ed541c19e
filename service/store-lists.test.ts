import * as z from '@lmco/core-schema';
import {expect, it} from 'vitest';
import {
  StoreFiltersHttpSchema,
  StoreRatingsHttpSchema,
  StoresPageHttpSchema,
} from '../packages/home/fmodule-store-filtered-screen/src/server';
import {SFSConfigSchema} from '../packages/home/fmodule-store-filtered-screen-config/src/config';
import {RetailerListHttpSchema} from '../packages/home/fmodule-store-filtered-screen-config/src/sections/retailer-list/server';
import {buildService} from './app';
import {timestampOf} from './time';
import {houseAt} from './world/town';

const {lat, lon} = houseAt('улица Баумана, 36').point;
const service = await buildService({now: () => timestampOf('2026-03-05', '12:30')});
const fetchAnswer = async <T>(schema: z.Schema<T, boolean>, path: string): Promise<T> =>
  z.parse(schema, (await service.inject(`${path}lat=${lat}&lon=${lon}`)).json());

const list = async (query: string) =>
  (await fetchAnswer(RetailerListHttpSchema.shape, `/screen-config/retailer-list?${query}&`)).sections.map(
    ({data}) => data.retailer.name,
  );
const page = async (query: string) =>
  (await fetchAnswer(StoresPageHttpSchema.shape, `/stores?${query}&`)).stores.map(
    ({retailer}) => retailer.name,
  );

it('offers only filters that match something, and both lists of stores agree', async () => {
  for (const method of ['courier', 'pickup']) {
    const {data} = await fetchAnswer(
      StoreFiltersHttpSchema.shape,
      `/store-filters?store_code=shopsFilter&shipping_method=${method}&`,
    );
    const labels = data.jobFilters?.[0]?.data[0]?.items ?? [];
    const narrowings = [
      ...labels.map(({code}) => `label_code=${code}`),
      ...(data.quickFilters ?? []).map(
        ({contentId, value}) => `label_code=shopsFilter&${contentId}=${value}`,
      ),
    ];
    expect(narrowings.length).toBeGreaterThan(8);
    const all = await list(`shipping_method=${method}&label_code=shopsFilter`);
    expect(new Set(all).size).toBe(all.length);
    for (const narrowing of narrowings) {
      const found = await list(`shipping_method=${method}&${narrowing}`);
      expect([found.length > 0, all], narrowing).toEqual([true, expect.arrayContaining(found)]);
      expect(await page(`shipping_method=${method}&${narrowing}`)).toEqual(found);
    }
  }
});

it('combines several categories, by their codes or ids', async () => {
  const zoo = await list('label_code=zoo');
  const both = await list('label_uuids=zoo,pharmacy');
  expect(both).toEqual(expect.arrayContaining(zoo));
  expect(both.length).toBeGreaterThan(zoo.length);
  expect(await list('config_id=pharmacy')).not.toEqual(expect.arrayContaining(zoo));
  expect(await list('config_id=electronics')).toEqual([]);
});

it('returns the layout for each kind of stores, and their ratings', async () => {
  const typesOf = async (storeType: string) =>
    (await fetchAnswer(SFSConfigSchema, `/screens/filtered_stores/${storeType}?`)).sections.map(
      ({type}) => type,
    );
  expect(await typesOf('shopsFilter')).toContain('JobCarousel');
  expect(await typesOf('pharmacy')).not.toContain('JobCarousel');
  const {data} = await fetchAnswer(StoreRatingsHttpSchema.shape, '/stores/ratings?store_ids=101,999999&');
  expect(data).toEqual([{storeId: 101, rating: 4.8, ratingsCount: 12480}]);
});
