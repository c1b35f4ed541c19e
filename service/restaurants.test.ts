import * as z from '@lmco/core-schema';
import {expect, it} from 'vitest';
import {
  RestaurantMainCategoriesHttpSchema,
  RestaurantMenuHttpSchema,
  RestaurantsPopularProductsResponseHttpSchema,
} from '../packages/restaurants/utils-restaurants/src/menu';
import {
  RestaurantSelectionListResponseHttpSchema,
  RestaurantSelectionResponseHttpSchema,
} from '../packages/restaurants/utils-restaurants/src/selections';
import {
  RestaurantResponseHttpSchema,
  RestaurantsAvailabilityResponseHttpSchema,
  RestaurantsListResponseHttpSchema,
} from '../packages/restaurants/utils-restaurants/src/server';
import {buildService} from './app';
import {timestampOf} from './time';
import {houseAt} from './world/town';

const service = await buildService({now: () => timestampOf('2026-03-05', '12:00')});
const fetchAnswer = async <T>({shape}: {shape: z.Schema<T, boolean>}, path: string): Promise<T> =>
  z.parse(shape, (await service.inject(path)).json());

const at = (address: string) => {
  const {lat, lon} = houseAt(address).point;
  return `lat=${lat}&lon=${lon}`;
};
const HOME = at('улица Баумана, 24');

const list = (query: string, place = HOME) =>
  fetchAnswer(RestaurantsListResponseHttpSchema, `/restaurants?${query}&per_page=100&${place}`);
const idsOf = ({restaurants}: Awaited<ReturnType<typeof list>>) => restaurants.map(({id}) => id);

it('lists all restaurants page by page, closed ones last', async () => {
  const first = await fetchAnswer(
    RestaurantsListResponseHttpSchema,
    `/restaurants?page=1&per_page=15&${HOME}`,
  );
  const second = await fetchAnswer(
    RestaurantsListResponseHttpSchema,
    `/restaurants?page=2&per_page=15&${HOME}`,
  );
  expect([first.meta.nextPage, second.meta.nextPage]).toEqual([2, null]);
  const all = [...first.restaurants, ...second.restaurants];
  expect(new Set(all.map(({id}) => id)).size).toBe(first.meta.totalCount);
  expect(all.length).toBeGreaterThanOrEqual(20);
  const isOpen = all.map(({nextDelivery}) => nextDelivery !== null);
  expect(isOpen).toEqual(isOpen.toSorted((one, other) => Number(other) - Number(one)));
  expect(isOpen).toContain(false);
});

it('offers only filters that match something, and each one narrows the list', async () => {
  const all = await list('');
  const filters = all.filters.flatMap(({items}) => items.map(({code, value}) => `${code}=${value}`));
  const labels = all.allRestaurantLabels.map(({uuid}) => `label_uuids=${uuid}`);
  for (const filter of [...filters, ...labels]) {
    const found = idsOf(await list(filter));
    expect([found.length > 0, found.length < all.restaurants.length], filter).toEqual([true, true]);
    expect(idsOf(all)).toEqual(expect.arrayContaining(found));
  }
  // The filter chips above the list are also among the full filters.
  expect(filters).toEqual(expect.arrayContaining(all.fastFilters.map(({code, value}) => `${code}=${value}`)));
  const anyTime = await list('delivery_minutes_lte=60&delivery_minutes_gte=60');
  expect(idsOf(anyTime)).toEqual(idsOf(all));
});

it('tells an address without restaurants from one where all restaurants are overloaded', async () => {
  const isAvailable = async (address: string) =>
    (await fetchAnswer(RestaurantsAvailabilityResponseHttpSchema, `/restaurants/availability?${at(address)}`))
      .available;
  const nowhere = await list('', at('Родниковая улица, 10'));
  expect([nowhere.restaurants, nowhere.disabledBySurge]).toEqual([[], false]);
  expect(await isAvailable('Родниковая улица, 10')).toBe(false);
  const overrun = await list('', at('Кленовая улица, 10'));
  expect(overrun.disabledBySurge).toBe(true);
  expect(overrun.restaurants.every(({nextDelivery}) => nextDelivery === null)).toBe(true);
  expect(await isAvailable('Кленовая улица, 10')).toBe(true);
  expect((await list('')).disabledBySurge).toBe(false);
});

it('has a menu of two levels, and its main categories contain each section once', async () => {
  const {restaurants} = await list('');
  const large = restaurants.filter(({catalogueDepth}) => catalogueDepth === 2);
  expect(large).toHaveLength(1);
  const path = `/restaurants/${large[0]!.id}`;
  const sectionsOf = async (query = '') =>
    (await fetchAnswer(RestaurantMenuHttpSchema, `${path}/departments${query}`)).departments.map(
      ({name}) => name,
    );
  const {taxons} = await fetchAnswer(RestaurantMainCategoriesHttpSchema, `${path}/main_categories`);
  const parts = await Promise.all(taxons.map(({id}) => sectionsOf(`?main_category_id=${id}`)));
  expect(taxons.length).toBeGreaterThan(3);
  expect(parts.flat().toSorted()).toEqual((await sectionsOf()).toSorted());
  expect((await fetchAnswer(RestaurantResponseHttpSchema, path)).restaurant.name).toBe(large[0]!.name);
});

it('shows dishes that can be ordered, and selections that contain restaurants', async () => {
  const {restaurants} = await list('');
  const ids = restaurants.map(({id}) => id);
  const {departments} = await fetchAnswer(
    RestaurantsPopularProductsResponseHttpSchema,
    `/restaurants/popular_products?store_ids=${ids}`,
  );
  expect(departments.map(({storeId}) => storeId)).toEqual(ids);
  for (const {popularProducts} of departments) {
    expect(popularProducts.length).toBeGreaterThan(3);
    expect(popularProducts.every(({active}) => active)).toBe(true);
  }
  const {restaurantsSelections} = await fetchAnswer(
    RestaurantSelectionListResponseHttpSchema,
    `/restaurant_selections?${HOME}`,
  );
  for (const {id, name} of restaurantsSelections) {
    const found = await list(`selection_ids=${id}`);
    expect([found.restaurants.length > 0, found.restaurants.length < ids.length], name).toEqual([true, true]);
    const {restaurantsSelection} = await fetchAnswer(
      RestaurantSelectionResponseHttpSchema,
      `/restaurant_selections/${id}?${HOME}`,
    );
    expect(restaurantsSelection.name).toBe(name);
  }
  expect((await service.inject(`/restaurant_selections/gone?${HOME}`)).statusCode).toBe(404);
});
