import {convertDtoToProduct, makeProductDTO} from '@lmco/smodule-products';
import {expect, it} from 'vitest';
import {createViewDataForProductsList, getProductsFromOrder, syncChangeProductsInfo} from './order-products';

const product = (id: number) => convertDtoToProduct(makeProductDTO({id}));
const shipment = (storeId: number, id: number, startsAt: readonly string[]) => ({
  storeId,
  retailer: {
    id: storeId,
    name: `Магазин ${id}`,
    appearance: {miniLogoImage: 'logo', backgroundColor: '#fff'},
  },
  lineItems: [{product: product(id), quantity: 1, total: 100}],
  nextDeliveries: startsAt.map(start => ({startsAt: `2026-05-01T${start}:00Z`})),
});
const change = (productId: number, quantity: number, total: number) => ({productId, quantity, total});

it('lists the products that an order contains from one store, newest first', () => {
  const order = {
    shipments: [shipment(301, 1, ['09:00']), shipment(5, 2, ['08:00']), shipment(301, 3, ['14:00', '12:00'])],
  };
  const changes = {a: change(1, 2, 200), b: change(3, 0, 0), c: change(4, 1, 50), d: change(5, 1, 30)};
  const found = getProductsFromOrder(301, {4: product(4)}, changes, order, product(5));
  expect(found.products?.map(({id, quantity}) => [id, quantity])).toEqual([
    ['5', 1],
    ['4', 1],
    ['1', 2],
  ]);
  expect(found).toMatchObject({
    totalAll: 280,
    nearestDeliveryTime: '2026-05-01T12:00:00Z',
    retailerViewData: {name: 'Магазин 1', logo: 'logo', backgroundColor: '#fff'},
  });
  const [newest] = createViewDataForProductsList(found.products, {5: {packs: 1}}, {[product(5).sku]: true});
  expect(newest).toMatchObject({isFavorites: true, isRestaurant: false, cartData: {packs: 1, productId: 5}});
});

it('finds no products if nothing has changed or everything was removed', () => {
  expect(syncChangeProductsInfo([], {}, {})).toBeUndefined();
  expect(syncChangeProductsInfo([], {}, {a: change(1, 0, 0)})).toEqual({products: [], totalAll: 0});
  expect(createViewDataForProductsList(undefined, {}, {})).toEqual([]);
});
