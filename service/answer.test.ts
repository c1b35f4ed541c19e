import * as z from '@lmco/core-schema';
import {expect, it} from 'vitest';
import {answerFor, answerInSnakeCaseFor} from './answer';

const Shop = z.object({
  shopName: z.string(),
  kind: z.enum(['grocery', 'pharm']),
  rating: z.optional(z.number()),
  tags: z.optional(z.array(z.object({code: z.string(), title: z.optional(z.string())}))),
});
const ShopsHttpSchema = {key: 'Shops', shape: z.object({shops: z.array(Shop)})};

it('accepts the fields that the feature reads, and no others', () => {
  const names = ['Телега', 'Мята'] as const;
  const shops = names.map(shopName => ({shopName, kind: 'grocery' as const, rating: 4.8}));
  const answer = answerFor<typeof ShopsHttpSchema>();
  expect(answer({shops})).toEqual({shops});
  answer({shops: [{shopName: 'Мята', kind: 'pharm', tags: [{code: 'a'}]}]});

  // The following must not compile. Otherwise a misspelt optional field would be lost without an error.
  // @ts-expect-error
  answer({shops: [{shopName: 'Мята', kind: 'pharm', raiting: 4}]});
  // @ts-expect-error
  answer({shops: names.map(shopName => ({shopName, kind: 'pharm' as const, raiting: 4}))});
  // @ts-expect-error
  answer({shops: shops.map(shop => ({...shop, tags: [{code: 'a', titel: 'b'}]}))});
  // @ts-expect-error
  answer({shops, total: 2});

  const checked = answerFor(ShopsHttpSchema);
  // @ts-expect-error
  expect(() => checked({shops: [{shopName: 'Мята', kind: 'zoo'}]})).toThrow('shops.0.kind');
  // @ts-expect-error
  expect(() => checked({shops: [{kind: 'pharm'}]})).toThrow('shops.0.shopName');
});

it('serves two clients with different schemas, and clients that convert the keys to camel case', () => {
  const device = z.object({device: z.object({uuid: z.string()})});
  const data = z.object({data: device});
  const answer = answerFor<[typeof device, typeof data]>([device, data]);
  answer({device: {uuid: '1'}, data: {device: {uuid: '1'}}});
  // @ts-expect-error
  expect(() => answer({device: {uuid: '1'}})).toThrow('data');

  const shop = answerInSnakeCaseFor(Shop)({shopName: 'Мята', kind: 'pharm'});
  expect(shop).toEqual({shop_name: 'Мята', kind: 'pharm'});
});
