import * as z from '@lmco/core-schema';
import {afterEach, expect, it} from 'vitest';
import {
  MacroPromotionHttpSchema,
  ProductCarouselHttpSchema,
} from '../packages/benefits/fmodule-macro-promotion/src/server';
import {PromotionsPageHttpSchema} from '../packages/benefits/fmodule-promotions/src/server';
import {buildService} from './app';
import {timestampOf} from './time';
import {houseAt} from './world/town';

const DAY = '2026-03-05';
let now = timestampOf(DAY, '14:00');
const service = await buildService({now: () => now});
afterEach(() => {
  now = timestampOf(DAY, '14:00');
});

const placeOf = (address = 'улица Баумана, 36') => {
  const {lat, lon} = houseAt(address).point;
  return `lat=${lat}&lon=${lon}`;
};

/** The app drops what it can't parse, but here nothing may be dropped. */
const fetchAnswer = async <S extends z.AnySchema>(schema: S, address: string): Promise<z.infer<S>> => {
  const answer = (await service.inject(address)).json();
  const read = z.parse(schema, answer);
  expect(read).toEqual(answer);
  return read as z.infer<S>;
};

const bannersAt = async (query: string, address?: string) => {
  const {data} = await fetchAnswer(
    PromotionsPageHttpSchema.shape,
    `/api/promo-hub/v1/banners?page=1&per_page=12&tag=main_promotions&${placeOf(address)}${query}`,
  );
  return data.banners;
};
const idsAt = async (query: string, address?: string) => (await bannersAt(query, address)).map(({id}) => id);

it('shows each customer the promotions for their segments, until they end', async () => {
  const everybody = await idsAt('');
  expect(everybody).toContain('nedelya-vygody');
  expect(await idsAt('&segment_slugs=newcomers')).toContain('pervyi-zakaz');
  expect(await idsAt('&segment_slugs=regulars&segment_slugs=business')).toContain('zima-200');
  for (const personal of ['pervyi-zakaz', 'zima-200']) expect(everybody).not.toContain(personal);
  // Its promo code expired at the end of the first day.
  now = timestampOf(DAY, '10:00', 1);
  expect(await idsAt('&segment_slugs=newcomers')).not.toContain('pervyi-zakaz');
  expect(await idsAt('', 'Родниковая улица, 10')).toEqual([]);
});

it('links only to pages that exist, and has pictures', async () => {
  const banners = await bannersAt('&segment_slugs=regulars');
  const slugs = banners.flatMap(({navigationLink}) => /macro_promo\/([^?]+)/.exec(navigationLink)?.[1] ?? []);
  expect(new Set(slugs).size).toBe(2);
  for (const slug of slugs) {
    const page = await fetchAnswer(
      MacroPromotionHttpSchema.shape,
      `/promo-hub/v1/marketing-pages/${slug}?${placeOf()}`,
    );
    expect(page.content.length).toBeGreaterThan(2);
  }
  const [{bannerUrlL, bannerUrlM}] = banners as [(typeof banners)[0]];
  for (const url of [bannerUrlL, bannerUrlM!.replace('size-1200', 'size-360')]) {
    const {statusCode, headers} = await service.inject(new URL(url).pathname);
    expect([statusCode, headers['content-type']]).toEqual([200, 'image/webp']);
  }
  expect((await service.inject('/promotion_pictures/size-1200/constructor.webp')).statusCode).toBe(404);
});

it('has shelves of all kinds on one page', async () => {
  const {content} = await fetchAnswer(
    MacroPromotionHttpSchema.shape,
    `/promo-hub/v1/marketing-pages/nedelya-vygody?${placeOf()}`,
  );
  expect(new Set(content.map(({type}) => type)).size).toBe(7);
});

it('returns only discounted products, all from the listed stores', async () => {
  const {data} = await fetchAnswer(
    ProductCarouselHttpSchema.shape,
    `/promo-hub/v1/product-carousels/cheaper?${placeOf()}`,
  );
  expect(data.products.length).toBeGreaterThan(8);
  const shops = new Set(data.stores.map(({id}) => id));
  for (const {storeId, price, originalPrice} of data.products) {
    expect(shops).toContain(Number(storeId));
    expect(price).toBeLessThan(originalPrice!);
  }
});
