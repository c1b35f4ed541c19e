import type {Env} from '@lmco/core-runtime';
import {makeGoBackEffect} from '@lmco/smodule-navigation';
import {convertDtoToProduct, makeProductDTO} from '@lmco/smodule-products';
import {expect, it} from 'vitest';
import type {Flags} from './ids';
import {closeModal, goToSelectStores} from './messages';
import {onDispose, update} from './update';

const flags: Flags = {
  analyticsParams: {source: 'category'},
  productToAdd: convertDtoToProduct(makeProductDTO({name: 'wine'})),
  orderRetailer: {id: 2},
};
const env = {id: 'alert', flags, state: {get: () => undefined}} as unknown as Env<Flags>;
const begin = {hasContinued: false};

it('closes without adding the product, and reports a cancellation unless the customer went on to the stores', () => {
  const [state, effects] = update(closeModal, begin, env);
  expect(effects).toEqual(makeGoBackEffect());
  expect(JSON.stringify(onDispose(state, env))).toContain('Alcohol Pickup Popup Canceled');
  expect(onDispose({hasContinued: true}, env)).toEqual([]);
});

it('stays open if there is no delivery address', () => {
  expect([...update(goToSelectStores, begin, env)]).toEqual([begin, []]);
});
