import * as z from '@lmco/core-schema';
import {expect, it} from 'vitest';
import {NearestRetailersHttpSchema} from '../packages/places/fmodule-pickup-retailers/src/server';
import {CitiesHttpSchema} from '../packages/places/smodule-pickup-city-select/src/server';
import {buildService} from './app';
import {houseAt} from './world/town';

const home = houseAt('улица Баумана, 36').point;

const service = await buildService();
const sendRequest = async (path: string) => (await service.inject(path)).json();
const askRetailers = async (query: string, {lat, lon} = home) =>
  z.parse(
    NearestRetailersHttpSchema.shape,
    await sendRequest(`/retailers/nearest?lat=${lat}&lon=${lon}&shipping_method=pickup&${query}`),
  );

it('lists retailers with pickup near an address, from the nearest on', async () => {
  const {retailers, labels} = await askRetailers('radius=5000&with_labels=true');
  const metres = retailers.map(({distance}) => distance!);
  expect(metres).toEqual(metres.toSorted((one, other) => one - other));
  expect(retailers.every(({storesCount}) => storesCount > 0)).toBe(true);
  // This retailer only delivers.
  expect(retailers.map(({name}) => name)).not.toContain('Капуста и Ко');
  expect(labels?.map(({code}) => code)).toEqual(expect.arrayContaining(['grocery', 'pharmacy', 'alcohol']));

  const pharmacies = await askRetailers('radius=-1&label_code=pharmacy&with_nearest_store=true');
  expect(pharmacies.retailers.length).toBeGreaterThan(0);
  expect(pharmacies.retailers.length).toBeLessThan(retailers.length);
  expect(pharmacies.retailers.every(({store}) => store?.location?.fullAddress)).toBe(true);
});

it('finds no retailer far from the town, but the whole town if the request names its city', async () => {
  const moscow = {lat: 55.7558, lon: 37.6173};
  expect((await askRetailers('radius=5000', moscow)).retailers).toEqual([]);
  expect((await askRetailers('city_id=1', moscow)).retailers.length).toBeGreaterThan(5);
  expect((await askRetailers('city_id=2')).retailers).toEqual([]);
});

it('lists only cities with pickup, and finds them by a part of their name', async () => {
  const citiesBy = async (query: string) =>
    z
      .parse(CitiesHttpSchema.shape, await sendRequest(`/cities?page=1&per_page=40&${query}`))
      .cities.map(({name}) => name);
  expect(await citiesBy('with_pickup=1')).toEqual(['Кленовск']);
  expect(await citiesBy(`with_pickup=1&keyword=${encodeURIComponent('клен')}`)).toEqual(['Кленовск']);
  expect(await citiesBy(`with_pickup=1&keyword=${encodeURIComponent('моск')}`)).toEqual([]);
  expect(await citiesBy(`with_pickup=0&keyword=${encodeURIComponent('моск')}`)).toEqual(['Москва']);
});
