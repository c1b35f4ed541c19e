import type {Env} from '@lmco/core-runtime';
import {walkWith} from '@lmco/core-runtime/testing';
import {publicFeatureFlagsApi} from '@lmco/smodule-feature-flags';
import {makeAnswer, makeRefusal} from '@lmco/smodule-http';
import {getProductsData} from '@lmco/smodule-product-list-paginator';
import {makeProductDTO} from '@lmco/smodule-products';
import {PaginationType} from '@lmco/utils-paginator';
import {beforeEach, expect, it, vi} from 'vitest';
import type {CollectionFlags} from './ids';
import {msgs} from './messages';
import type {CollectionPage} from './paginator';
import type {State} from './state';
import {init, update} from './update';

const off = {enabled: false};
beforeEach(() => {
  vi.spyOn(publicFeatureFlagsApi, 'getMultipleFeatureStates').mockReturnValue([
    {cart: off, bmpl: off, olva: off} as never,
    [],
  ]);
});

const env = {
  id: 'collection',
  platform: 'ios',
  flags: {blockId: 3, name: 'К чаю', storeId: 201},
  state: {get: () => undefined, has: () => false},
} as unknown as Env<CollectionFlags>;

const walk = walkWith(update, env);

const page = (ids: readonly number[], currentPage: number, nextPage: number | null): CollectionPage =>
  ({
    reqId: 'r',
    promoBadges: [],
    blocks: [
      {
        media: ids.map(id => ({
          ...makeProductDTO({id}),
          price: 80,
          originalPrice: 100,
          unitPrice: undefined,
        })),
        ext: {paging: {currentPage, nextPage, totalPages: 3, perPage: 24, totalCount: 60}},
      },
    ],
  }) as unknown as CollectionPage;

const receive = ({requestKey}: State, answer: CollectionPage) =>
  msgs.receiveEntities(makeAnswer(answer, requestKey));

it('loads a store’s goods page by page', () => {
  const [begun, effects] = init(env);
  expect(JSON.stringify(effects)).toContain('recommendations/collections/3?store_id=201&offset=0&limit=24');
  expect(JSON.stringify(effects)).toContain('"platform":"IOS"');
  const first = walk(begun, receive(begun, page([1, 2, 3], 1, 2))).state;
  expect(getProductsData(first.productsState)?.chunks.map(({length}) => length)).toEqual([2, 1]);
  expect(getProductsData(first.productsState)?.entities[0]).toMatchObject({price: 80, originalPrice: 100});

  const asked = walk(first, msgs.loadMore());
  expect(asked.effects).toContain('offset=24');
  const second = walk(asked.state, receive(asked.state, page([4], 2, 3))).state;
  expect(getProductsData(second.productsState)?.chunks.map(({length}) => length)).toEqual([2, 2]);
  expect(walk(second, msgs.loadMore()).effects).toContain('offset=48');
});

it('says that more goods couldn’t come, until they are asked for again', () => {
  const [begun] = init(env);
  const more = walk(begun, receive(begun, page([1], 1, 2)), msgs.loadMore()).state;
  const lost = walk(more, msgs.receiveEntities(makeRefusal(0, undefined, more.requestKey))).state;
  expect(lost.isNextPageFailed).toBe(true);
  const again = walk(lost, msgs.loadMore());
  expect([again.state.isNextPageFailed, again.effects.includes('offset=24')]).toEqual([false, true]);
});

it('ends with a page that has no goods', () => {
  const [begun] = init(env);
  const first = walk(begun, receive(begun, page([1], 1, 2)), msgs.loadMore()).state;
  const {state} = walk(first, receive(first, {reqId: 'r', promoBadges: [], blocks: []}));
  expect(state.productsState.products.type).toBe(PaginationType.FULL_DATA);
  expect(getProductsData(state.productsState)?.entities).toHaveLength(1);
});

it('shows another store’s goods, whatever comes late of the one before', () => {
  const [begun] = init(env);
  const late = receive(begun, page([1], 1, null));
  const other = walk(begun, msgs.onStoreChange({storeId: 301}));
  expect(other.effects).toContain('store_id=301');
  expect(walk(other.state, late).state).toBe(other.state);
  expect(walk(other.state, msgs.onStoreChange({storeId: 301})).state).toBe(other.state);
});
