import {openShelves} from '../service/world/assortment';
import {findRetailer} from '../service/world/retailers';
import {CART_KEY} from './home';
import type {BrowserCustomer} from './journey';

/** Products by their SKU, with the number of packs. */
type CartProducts = readonly {readonly sku: string; readonly packs: number}[];

const putIntoCart = async (service: string, uuid: string, storeId: number, goods: CartProducts) => {
  const items = goods.map(({sku, packs}) => ({
    method: 'CREATE',
    payload: {store_id: String(storeId), retailer_sku: sku, packs, options: []},
  }));
  const response = await fetch(`${service}/carts/${uuid}/items/batch`, {
    method: 'POST',
    headers: {'content-type': 'application/json'},
    body: JSON.stringify({data: {items}}),
  });
  const text = await response.text();
  if (!response.ok || text.includes('"ERROR"'))
    throw new Error(`The local service didn't add the products to the cart: ${text.slice(0, 500)}`);
};

/** Adds one pack of each of a store's first products to the cart that the phone has stored. */
export const fillCart = async (
  service: string,
  stored: string,
  {retailerId, storeId, count}: {retailerId: number; storeId: number; count: number},
) => {
  const offers = [...openShelves(findRetailer(retailerId)!, storeId).values()]
    .filter(({left, goods}) => left > 0 && goods.options.length === 0)
    .slice(0, count);
  const goods = offers.map(({retailerSku}) => ({sku: retailerSku, packs: 1}));
  await putIntoCart(service, JSON.parse(stored).cart.uuid, storeId, goods);
};

const GROCER = {retailerId: 3, storeId: 301};
/** A store whose orders can also be collected at pickup points, which don't have all products. */
export const HYPERMARKET = {retailerId: 1, storeId: 101};

/** Returns the offer with this name in a store, by default the grocer's. */
export const findOffer = (name: string, {retailerId, storeId} = GROCER) => {
  const offers = [...openShelves(findRetailer(retailerId)!, storeId).values()];
  const offer = offers.find(({goods}) => goods.name === name);
  if (!offer) throw new Error(`The store ${storeId} has no product "${name}"`);
  return offer;
};

/**
 * Adds products to the cart before the app opens, by default from the grocer. The cart belongs to a guest, or
 * to the customer who has signed in since.
 */
export const addToCart = async (
  {page, service}: Pick<BrowserCustomer, 'page' | 'service'>,
  name: string,
  packs: number,
  shop = GROCER,
) => {
  const stored = await page.evaluate(key => localStorage.getItem(key), CART_KEY);
  if (!stored)
    throw new Error(
      'The browser has no stored cart. Open a page of the app first, for example with prepareSession',
    );
  const goods = [{sku: findOffer(name, shop).retailerSku, packs}];
  await putIntoCart(service.address, JSON.parse(stored).cart.uuid, shop.storeId, goods);
};

/** Chooses to collect the products of this store, before any are in the cart. */
export const choosePickup = async (
  {page, service}: Pick<BrowserCustomer, 'page' | 'service'>,
  {storeId}: typeof GROCER,
) => {
  const {uuid} = JSON.parse(await page.evaluate(key => localStorage.getItem(key)!, CART_KEY)).cart;
  const chosen = await fetch(`${service.address}/carts/${uuid}/store`, {
    method: 'PUT',
    headers: {'content-type': 'application/json'},
    body: JSON.stringify({data: {store_id: String(storeId), shipping_method_kind: 'PICKUP'}}),
  });
  if (!chosen.ok) throw new Error(await chosen.text());
};

/** Shares a cart with one pack of each product. Returns the path of its link. */
export const shareCart = async (service: string, storeId: number, skus: readonly string[]) => {
  const items = skus.map(sku => ({retailer_sku: sku, packs: 1, options: []}));
  const response = await fetch(`${service}/shared_carts`, {
    method: 'POST',
    headers: {'content-type': 'application/json'},
    body: JSON.stringify({data: {store_id: String(storeId), items}}),
  });
  const {data} = await response.json();
  return new URL(data.shortUrl).pathname;
};
