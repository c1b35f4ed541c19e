// @vitest-environment node
import {gunzipSync} from 'node:zlib';
import {validateStyleMin} from '@maplibre/maplibre-gl-style-spec';
import {afterAll, beforeAll, expect, it} from 'vitest';
import {Paths} from '../packages/system/smodule-http/src/paths/index';
import {buildService} from './app';
import {houseAt, type Point} from './world/town';
import {between, toPoint} from './world/town/geometry';
import {parks} from './world/town/streets';

let service: Awaited<ReturnType<typeof buildService>>;
beforeAll(async () => {
  service = await buildService({print: () => {}});
});
afterAll(() => service.close());

/** The first request for the map takes this long at most, because it draws the whole map. */
const DRAWING_MS = 30_000;

const get = async (path: string) => (await service.inject(path)).json();
const geocode = (point: Point) => get(`/${Paths.geocode.geocode({apiKey: 'k', point}).path}`);

it(
  'returns a valid map style with all its data and fonts, Russian letters included',
  async () => {
    const style = await get('/map/style.json');
    expect(validateStyleMin(style)).toEqual([]);
    const sources = Object.values<{data: string}>(style.sources);
    for (const {data} of sources) {
      const {rawPayload} = await service.inject(new URL(data).pathname);
      const {features} = JSON.parse(gunzipSync(rawPayload).toString());
      expect(features.length).toBeGreaterThan(300);
    }
    const glyphs = style.glyphs.replace('{fontstack}', 'Torven Regular').replace('{range}', '1024-1279');
    const letters = await service.inject(new URL(glyphs).pathname);
    // About 64 letters of half a kilobyte each.
    expect(letters.rawPayload.length).toBeGreaterThan(30_000);
    expect((await service.inject('/map/glyphs/Comic/0-255.pbf')).statusCode).toBe(404);
  },
  DRAWING_MS,
);

it('finds the address of the building at a point', async () => {
  const house = houseAt('улица Баумана, 36');
  const {meta, result} = await geocode(house.point);
  expect(meta).toEqual({code: 200});
  expect(result.items).toMatchObject([
    {
      type: 'building',
      address: {components: [{type: 'street_number', street: 'улица Баумана', number: '36'}]},
      adm_div: expect.arrayContaining([{type: 'city', name: 'Кленовск'}]),
    },
  ]);

  const settlement = await geocode(houseAt('Хвойная улица, 8').point);
  expect(settlement.result.items[0].adm_div).toContainEqual({type: 'settlement', name: 'посёлок Сосновка'});
});

it('finds the nearest matches for typed text, with only the requested fields', async () => {
  const {point, id} = houseAt('улица Баумана, 36');
  const {path} = Paths.geocode.suggests({apiKey: 'k', query: 'баум', location: point});
  const {items} = (await get(`/${path}`)).result;
  expect(items.slice(0, 2)).toMatchObject([{type: 'street'}, {type: 'building', id, point}]);

  const spb = await get(`/${Paths.geocode.spb({apiKey: 'k', point}).path}`);
  expect(spb.result.items[0]).toHaveProperty('adm_div');
  expect(spb.result.items[0]).not.toHaveProperty('point');
});

it('returns no address for a park, and nothing outside the town', async () => {
  const {name, area} = parks.find(one => one.name === 'сад Эрмитаж')!;
  const park = await geocode(toPoint(between(area[0]!, area[area.length / 2]!, 0.5)));
  expect(park.result.items).toMatchObject([{name}]);
  expect(park.result.items[0]).not.toHaveProperty('address');
  expect(await geocode({lat: 55.75, lon: 37.62})).toEqual({meta: {code: 404}});
});

it('lists salons around a point from the nearest on, and filters them by category', async () => {
  const {lat, lon} = houseAt('улица Баумана, 36').point;
  const path = `/3.0/items?key=k&type=branch&lat=${lat}&lon=${lon}&radius=2000&radius=600&q=${encodeURIComponent('Красота')}&page_size=50`;
  const {result} = await get(path);
  expect(result.items.length).toBeGreaterThan(3);
  const [rubric] = result.context_rubrics;
  const narrowed = await get(`${path}&rubric_id=${rubric.id}`);
  expect(narrowed.result.total).toBeLessThan(result.total);
  for (const item of narrowed.result.items) expect(item.rubrics).toEqual([rubric]);
});
