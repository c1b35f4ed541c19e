import type {Env} from '@lmco/core-runtime';
import {convertDtoToProduct, makeProductDTO} from '@lmco/smodule-products';
import {expect, it} from 'vitest';
import {isForPlacedOrder} from './configuration';
import type {Flags} from './ids';

const product = {...convertDtoToProduct(makeProductDTO({id: 7})), storeId: 301};

it.each([
  ['the store of the order is open', {}, 301, true],
  ['the product is from another store', {}, 302, false],
  [
    'the screen was opened from the order',
    {additionalOrderParams: {shipmentNumber: 'C1-301'}},
    undefined,
    true,
  ],
  ['the screen was opened to buy the product', {}, undefined, false],
])('knows whether the product is added to a placed order: %s', (_, params, openStoreId, expected) => {
  const order = openStoreId && {isMergeFlow: true, selectedInformation: {storeId: openStoreId}};
  const env = {flags: {params}, state: {get: () => order, has: () => true}} as unknown as Env<Flags>;
  expect(isForPlacedOrder(product, env)).toBe(expected);
});
