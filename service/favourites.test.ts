import * as z from '@lmco/core-schema';
import fastify from 'fastify';
import {expect, it} from 'vitest';
import {
  ItemsResponseSchema,
  SharedWishlistResponseHttpSchema,
  WishListItemsResponseSchema,
} from '../packages/goods/smodule-favorites/src/server';
import {createContext} from './context';
import {routes} from './routes/favourites';
import {houseAt} from './world/town';

const context = createContext({now: () => Date.UTC(2026, 0, 15, 12), print: () => {}});
const service = fastify();
routes(service, context);
const {accessToken} = context.sessions.open(context.accounts.byPhone('9161234567')!.id);
const headers = {authorization: `Token token=${accessToken}`};
const sendRequest = async (path: string) => (await service.inject({url: `/${path}`, headers})).json();
const near = (() => {
  const {lat, lon} = houseAt('улица Баумана, 36').point;
  return `lat=${lat}&lon=${lon}`;
})();

it('lists favourites by retailer and page by page', async () => {
  const all = z.parse(
    ItemsResponseSchema,
    await sendRequest(`favorites/liked_by_location?${near}&page=1&per_page=2`),
  );
  expect(all.data.products).toHaveLength(2);
  expect(all.meta.nextPage).toBe(2);
  const [first] = all.data.products;
  const [shop] = all.data.availableRetailers;
  const ofShop = z.parse(
    ItemsResponseSchema,
    await sendRequest(`favorites/liked_by_location?${near}&stores_ids=${shop!.id}`),
  );
  expect(new Set(ofShop.data.products.map(({product}) => product.retailerId))).toEqual(new Set([shop!.id]));
  const {data: offers} = await sendRequest(
    `favorites/other_stores?${near}&product_sku=${first!.product.sku}`,
  );
  expect(offers[0].offer.product.id).toBe(first!.product.id);
});

it('shows a wishlist to anyone who has its sharing key', async () => {
  const own = z.parse(
    WishListItemsResponseSchema,
    await sendRequest(`wishlist/wishlisted_by_location?${near}`),
  );
  const url = `/wishlist/wishlisted_by_location?${near}&sharing_key=`;
  const shared = await service.inject(url + own.data.wishlist.sharingKey);
  expect(z.parse(SharedWishlistResponseHttpSchema.shape, shared.json()).data.products).toHaveLength(
    own.data.products.length,
  );
  expect((await service.inject(`${url}unknown`)).statusCode).toBe(404);
});

it('keeps favourites that the chosen store doesn’t sell in the older lists', async () => {
  const {items} = await sendRequest('favorites_list/items?sid=101');
  const [first, last] = [items[0], items.at(-1)];
  expect([first.product.sku, last.product]).toEqual([first.sku, null]);
});
