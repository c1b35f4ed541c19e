import type {Effects, Env} from '@lmco/core-runtime';
import {isSingleEffect} from '@lmco/core-runtime';
import {convertDtoToProduct, makeProductDTO} from '@lmco/smodule-products';
import {expect, it} from 'vitest';
import type {Flags} from './ids';
import type {Msg} from './messages';
import {msgs} from './messages';
import type {State} from './state';
import {init, update} from './update';

type Plain = {readonly type: string; readonly data?: Readonly<Record<string, unknown>>};
const flatten = (effects: Effects): readonly Plain[] =>
  Array.isArray(effects) ? effects.flatMap(flatten) : isSingleEffect(effects) ? [effects as Plain] : [];

const product = convertDtoToProduct(makeProductDTO({id: 7, storeId: 301, retailerSku: 'milk'}));
const env = {
  id: 'modal',
  flags: {storeId: 301, products: [product]},
  state: {get: () => undefined, has: () => false},
} as unknown as Env<Flags>;

const walk = (state: State, ...messages: readonly Msg[]) => {
  const all: Plain[] = [];
  let now = state;
  for (const message of messages) {
    const [next, effects] = update(message, now, env);
    now = next;
    all.push(...flatten(effects));
  }
  return {state: now, types: all.map(({type}) => type.split('/').at(-1)), all};
};

const change = (retailerSku: string) =>
  msgs.localItemsUpdated({
    itemSelector: [{storeId: '301', retailerSku, options: [], offerId: 7, prevPacks: 0}],
  });

it('fetches the cart once for quick changes of its products, and again for later ones', () => {
  const [start] = init(env);
  const quick = walk(start, change('bread'), change('milk'), change('milk'));
  expect(quick.types).toEqual(['makeFetchExtendedCart']);
  expect(quick.all[0]?.data).toMatchObject({productId: '7', env: {id: 'modal'}});
  // A failed request doesn't hold up the next one.
  const fetched = msgs.extendedCartFetched({productId: '7', isError: true});
  expect(walk(quick.state, fetched, change('milk')).types).toEqual(['makeFetchExtendedCart']);
});

it('closes only once', () => {
  const [start] = init(env);
  expect(walk(start, msgs.tapDone(), msgs.tapDone(), msgs.tapSearch()).types).toEqual(['back']);
});
