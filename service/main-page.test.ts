import * as z from '@lmco/core-schema';
import type {ProductDTO} from '@lmco/smodule-products';
import {afterEach, expect, it} from 'vitest';
import {ShelvesHttpSchema} from '../packages/home/smodule-shelves/src/server';
import {buildService} from './app';
import {timestampOf} from './time';
import {houseAt} from './world/town';

const DAY = '2026-03-05';
let now = timestampOf(DAY, '14:00');
const service = await buildService({now: () => now});
afterEach(() => {
  now = timestampOf(DAY, '14:00');
});

const HOME = 'улица Баумана, 36';

const openPage = async (address = HOME, headers = {}) => {
  const {lat, lon} = houseAt(address).point;
  const answer = (await service.inject({url: `/shelves?lat=${lat}&lon=${lon}`, headers})).json();
  const page = z.parse(ShelvesHttpSchema.shape, answer);
  // The app drops what it can't parse, but here nothing may be dropped.
  expect(page).toEqual(answer);
  const stores = new Map(page.shop.map(store => [store.uuid, store]));
  const storesOn = (code: string) => {
    const shelf = page.shelves.find(one => one.code === code);
    return ((shelf?.data ?? []) as string[]).map(uuid => stores.get(uuid)!);
  };
  return {...page, at: {lat, lon}, storesOn};
};

it.each(['14:00', '18:30'])(
  'shows the most wanted shelves first, and open stores before closed ones, at %s',
  async time => {
    now = timestampOf(DAY, time);
    const {shelves, storesOn, at} = await openPage();
    expect(shelves.slice(0, 5).map(({uiType}) => uiType)).toEqual([
      'shop',
      'banner_carousel',
      'restaurant',
      'popular_categories',
      'sku_product',
    ]);
    const {stores} = (await service.inject(`/stores?lat=${at.lat}&lon=${at.lon}`)).json();
    const delivering = new Set(stores.map(({id}: {id: number}) => id));
    for (const code of ['shopsFilter', 'readyFood']) {
      const found = storesOn(code);
      expect(found.length, code).toBeGreaterThan(0);
      expect(
        found.every(({id}) => delivering.has(id)),
        code,
      ).toBe(true);
      const isOpen = found.map(({onDemand}) => Number(onDemand));
      expect(isOpen, code).toEqual(isOpen.toSorted((one, other) => other - one));
    }
  },
);

it('shows the largest discounts of several retailers, at the prices of their stores', async () => {
  const {shelves} = await openPage();
  const goods = shelves.find(({uiType}) => uiType === 'sku_product')!.data as ProductDTO[];
  expect(goods.length).toBeGreaterThan(8);
  expect(new Set(goods.slice(0, 4).map(({storeId}) => storeId)).size).toBe(4);
  for (const {active, price, originalPrice, requirements} of goods) {
    expect([active, requirements]).toEqual([true, []]);
    expect(price).toBeLessThan(originalPrice);
  }
});

it('links only to retailers and categories that exist', async () => {
  const {shelves, shop, storeLabels} = await openPage();
  const links = shelves.flatMap(({uiType, data}) =>
    ['banner_carousel', 'popular_categories'].includes(uiType)
      ? (data as {link: string}[]).map(({link}) => link)
      : [],
  );
  expect(links.length).toBeGreaterThan(5);
  const known = [
    ...shop.map(({retailer}) => `lumeco://retailer/${retailer.id}`),
    ...storeLabels.map(({code}) => `lumeco://retailer_selection/all/${code}`),
  ];
  const lost = links.filter(link => !known.some(one => link === one || link.startsWith(`${one}/category/`)));
  expect(lost).toEqual([]);
});

it('changes with the address and the time of day', async () => {
  const day = await openPage();
  now = timestampOf(DAY, '03:00');
  const night = await openPage();
  expect(night.storesOn('readyFood').map(({id}) => id)).not.toEqual(
    day.storesOn('readyFood').map(({id}) => id),
  );
  const titlesOf = ({shelves}: typeof day) =>
    shelves.find(({uiType}) => uiType === 'banner_carousel')!.data as readonly unknown[];
  expect(titlesOf(night).length).toBeLessThan(titlesOf(day).length);
  expect((await openPage('Хвойная улица, 8')).shop.length).toBeLessThan(6);
});

it('is empty where nobody delivers', async () => {
  const {shelves, shop, storeLabels, availableTabs} = await openPage('Родниковая улица, 10');
  expect([shelves, shop, storeLabels, availableTabs]).toEqual([[], [], [], []]);
});

it('starts with the retailers of earlier orders and a link to repeat one, if the customer has ordered before', async () => {
  const {accessToken} = (
    await service.inject({method: 'POST', url: '/__control/sessions', payload: {phone: '9260000022'}})
  ).json();
  const session = {authorization: `Token token=${accessToken}`};
  const {shelves, storesOn} = await openPage(HOME, session);
  expect(shelves.slice(0, 2).map(({code}) => code)).toEqual(['shopsFilter', 'repeat']);
  const [line] = shelves[1]!.data as [{subtitle: string; link: string}];
  const names = (stores: ReturnType<typeof storesOn>) => stores.map(({retailer}) => retailer.name);
  expect(names([...storesOn('shopsFilter'), ...storesOn('readyFood')])).toContain(
    line.subtitle.split(',')[0],
  );
  const repeated = await service.inject({
    url: `/shipments/${line.link.split('/').at(-1)}/repeat_products`,
    headers: session,
  });
  expect(repeated.json().data.itemsToRepeat.length).toBeGreaterThan(0);

  const guest = await openPage();
  const own = names(storesOn('shopsFilter'))[0];
  expect(names(guest.storesOn('shopsFilter')).indexOf(own!)).toBeGreaterThan(0);
  expect(guest.shelves.some(({code}) => code === 'repeat')).toBe(false);
});
