// @vitest-environment node
import './test-device';
import {regEnvFields} from '@lmco/core-runtime';
import {afterAll, beforeAll, beforeEach, expect, it, vi} from 'vitest';
import {describeDeletion} from './deleted-cluster';
import {CartService} from './facade';
import {type Customer, cart, startCustomer} from './test-customer';
import {another, goods, home} from './test-goods';

let customer: Customer;
beforeAll(async () => {
  customer = await startCustomer();
});
beforeEach(async () => {
  await customer.reset();
  await CartService.moveTo(home);
  for (const product of goods) CartService.setPacks(product, 2);
  await CartService.waitForItemsCompletion();
  await CartService.fetchExtendedCart();
});
afterAll(() => customer.service.close());

const [first, second] = goods.map(({storeId}) => storeId) as [number, number];
const clusterOf = (storeId: number) =>
  CartService.getClusters()!.find(({specification}) => specification.storeId === String(storeId))!;

it('has the cart’s page ready with the first goods of each store, asked for once', async () => {
  await customer.reset();
  await CartService.moveTo(home);
  const end = CartService.keepReady();
  expect(CartService.getExtendedCart()).toBeNull();
  for (const [index, product] of goods.entries()) {
    CartService.setPacks(product, 1);
    await CartService.waitForItemsCompletion();
    await vi.waitFor(() => expect(CartService.getExtendedCart()?.items).toHaveLength(index + 1));
  }
  end();
  expect(await customer.asked('GET /carts/*/extended')).toHaveLength(goods.length);
});

it('shows what another phone has put in together with its sum', async () => {
  const {storeId, retailerSku} = another;
  const payload = {store_id: String(storeId), retailer_sku: retailerSku, packs: 1, options: []};
  await customer.service.inject({
    method: 'POST',
    url: `/carts/${CartService.getCart()!.uuid}/items/batch`,
    payload: {data: {items: [{method: 'UPDATE', payload}]}},
  });
  cart().handleAppStateChange({prev: 'background', next: 'active'});
  await vi.waitFor(() => expect(CartService.getPacks(another)).toBe(1));
  expect(CartService.getExtendedCart()?.items).toHaveLength(goods.length + 1);
});

it('reads the page again with the connection after it couldn’t be read without one', async () => {
  const {control} = customer;
  CartService.setPacks(goods[0]!, 0);
  await CartService.waitForItemsCompletion();
  await control.unreachable('*');
  await expect(CartService.fetchExtendedCart()).rejects.toThrow();
  await control.clearFaults();
  const open = vi
    .spyOn(cart().reader as unknown as {isCartOpen: () => boolean}, 'isCartOpen')
    .mockReturnValue(true);
  cart().handleNetworkChange({isInternetReachable: true} as never);
  await vi.waitFor(() => expect(CartService.getExtendedCart()?.items).toHaveLength(goods.length - 1));
  open.mockRestore();
});

it('doesn’t take for the changed cart what was asked for before the change', async () => {
  await customer.control.slow('GET /carts/*/extended', 100);
  const moved = CartService.changeAddress({...home, apartment: '7'});
  const early = CartService.fetchExtendedCart();
  await moved;
  await CartService.fetchExtendedCart({isShared: true});
  await early;
  expect(await customer.asked('GET /carts/*/extended')).toHaveLength(3);
});

it('says what another address would cost, of goods too that were put in a moment ago', async () => {
  await customer.reset();
  await CartService.moveTo(home);
  CartService.setPacks(goods[0]!, 1);
  const losses = await CartService.getLosses({...home, lat: 0, lon: 0}, 'by_courier');
  expect(losses.flatMap(({offers}) => offers)).toHaveLength(1);
});

it('takes one store out of the cart, and says what went with it', async () => {
  const {id, specification} = clusterOf(first);
  const gone: unknown[] = [];
  const end = CartService.createSubscriptionToClusterWasDeletedEvent(changes => gone.push(...changes));
  const {cart, analyticParams} = await CartService.deleteCluster({clusterId: id});
  end();
  expect(analyticParams).toEqual({
    ok: true,
    payload: {
      removedItems: [{sku: goods[0]!.retailerSku, quantity: 2, isAvailable: true}],
      isAllItemsUnavailable: false,
      isDuplicateCartOnClear: false,
      retailerId: Number(specification.retailerId),
      storeId: String(first),
    },
  });
  expect(gone).toMatchObject([{storeId: String(first), prevPacks: 2}]);
  expect(cart.clusters).toHaveLength(1);
  expect(goods.map(product => CartService.getPacks(product))).toEqual([0, 2]);
  // The same once more: the service doesn't know it, and the other store's goods stay.
  await expect(CartService.deleteCluster({clusterId: id})).rejects.toMatchObject({
    name: 'ClusterDeletionError',
  });
  expect(CartService.getPacks(goods[1]!)).toBe(2);
});

it('says why it can’t describe what was deleted', () => {
  const cart = CartService.getExtendedCart()!;
  expect(describeDeletion(null, 'any', [])).toEqual({ok: false, payload: 'no previous cart'});
  expect(describeDeletion(cart, 'other', [])).toEqual({ok: false, payload: 'no cluster to delete'});
  // Both stores are of one retailer, and what was deleted had just run out.
  const [one] = cart.clusters;
  const stores = cart.stores.map(store => ({...store, retailerId: one!.specification.retailerId}));
  const items = cart.items.map(item => ({...item, active: false}));
  const deleted = [
    {storeId: String(first), retailerSku: goods[0]!.retailerSku, selectedOptions: [], packs: 1},
  ];
  expect(describeDeletion({...cart, stores, items}, one!.id, deleted)).toMatchObject({
    payload: {isDuplicateCartOnClear: true, isAllItemsUnavailable: true},
  });
});

it('keeps the number of sets of cutlery', async () => {
  const {retailerId} = clusterOf(second).specification;
  const sets = [{retailerId, cutleryQuantity: 3}];
  expect(await CartService.changeCutleryCount(sets)).toEqual(sets);
  expect(CartService.getExtendedCart()?.rteExtensions).toEqual(sets);
  await expect(CartService.changeCutleryCount([{retailerId, cutleryQuantity: -1}])).rejects.toMatchObject({
    name: 'ChangeCutleryError',
  });
  expect(CartService.getExtendedCart()?.rteExtensions).toEqual(sets);
});

it('knows which kinds of shipping a store’s goods need', () => {
  const has = (storeId: number | undefined, shippingCategoryId: string | number) =>
    CartService.hasClusterWithSelectedShippingCategoryId({storeId, shippingCategoryId});
  expect([has(first, 1), has(first, '2'), has(undefined, 1), has(999, 1)]).toEqual([
    true,
    false,
    false,
    false,
  ]);
});

it('keeps an answer for the page that is still coming, and for no other', async () => {
  let key = 'first';
  regEnvFields({
    get currentRoute() {
      return {name: 'CartScreen', key} as const;
    },
  });
  const count = async () => (await customer.asked('GET /carts/*/extended')).length;
  const before = await count();
  await CartService.fetchCart();
  await CartService.fetchExtendedCart({isShared: true});
  expect(await count()).toBe(before + 1);
  await CartService.fetchExtendedCart({isShared: true});
  expect(await count()).toBe(before + 2);

  key = 'left at once';
  await CartService.fetchCart();
  key = 'opened later';
  await CartService.fetchExtendedCart({isShared: true});
  expect(await count()).toBe(before + 4);
  regEnvFields({currentRoute: undefined});
});
