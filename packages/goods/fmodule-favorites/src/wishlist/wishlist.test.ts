import type {Env} from '@lmco/core-runtime';
import {none} from '@lmco/core-runtime';
import type {FavoritesLineItem, SharedWishlist} from '@lmco/smodule-favorites';
import {publicFavoritesApi} from '@lmco/smodule-favorites';
import {makeAnswer, makeErrorAnswer} from '@lmco/smodule-http';
import {convertDtoToProduct, makeProductDTO} from '@lmco/smodule-products';
import {DEEPLINK_EVENT_TYPE, parseDeepLink} from '@lmco/smodule-root';
import {PaginationType} from '@lmco/utils-paginator';
import {describe, expect, it} from 'vitest';
import type {TabState} from '../list';
import {initState, withTabData} from '../list';
import {handleDeepLinks} from './deeplink';
import {updateItemRemoved, updateRemoveItem, updateRemoveLiked} from './removal';
import {selectorSharedWishlistModal} from './rows';

const env = {id: 'favourites', state: {get: () => undefined}} as unknown as Env;

it.each([
  ['shared_wishlist', {sharingKey: undefined}],
  ['shared_wishlist/7f3', {sharingKey: '7f3'}],
  ['Shared_Wishlist/7f3', undefined],
  ['favorites', undefined],
])('the link "%s" opens %o', (path, link) => {
  const data = {isInitial: false, deeplink: parseDeepLink(`lumeco://${path}`)!};
  expect(handleDeepLinks.wakeUp(env, {type: DEEPLINK_EVENT_TYPE, data})).toEqual(
    link ? publicFavoritesApi.showSharedWishlist({...link, address: null}) : none(),
  );
});

describe('a shared wishlist', () => {
  const address = {lat: 55, lon: 37};
  const page = (...ids: readonly number[]) => ({
    meta: {nextPage: null, totalCount: ids.length},
    data: {
      products: ids.map(id => ({
        storeId: 1,
        product: {...makeProductDTO(), id},
        vertical: 'grocery' as const,
        retailerAppearance: {backgroundColor: '#fff'},
        inStock: true,
      })),
      wishlist: {sharingUrl: 'https://shop.test/shared_wishlist/7f3'},
    },
  });
  const failed = (status: number): SharedWishlist['pages'] => ({
    type: PaginationType.EMPTY_ERROR,
    data: {error: {status}},
  });
  const loaded = (...pages: readonly ReturnType<typeof page>[]): SharedWishlist['pages'] => ({
    type: PaginationType.FULL_DATA,
    data: {data: pages},
  });
  const loading = {type: PaginationType.RESTARTING, data: {requestId: ''}} as const;
  it.each([
    ['asks a guest to sign in', {address, pages: loaded(page(1))}, false, ['unautorized']],
    ['asks for an address if there is none', {address: null, pages: loading}, true, ['unknownAddress']],
    ['shows a skeleton while it loads', {address, pages: loading}, true, ['skeleton']],
    ['says that the link is wrong', {address, pages: failed(404)}, true, ['notFound']],
    ['offers a retry without a connection', {address, pages: failed(0)}, true, ['failed']],
    ['says that it is empty', {address, pages: {type: PaginationType.EMPTY}}, true, ['empty']],
    [
      'says that it is empty after its last product was removed',
      {address, pages: loaded(page())},
      true,
      ['empty'],
    ],
    [
      'says that no store delivers to the address',
      {address, pages: {type: PaginationType.EMPTY}},
      true,
      ['nobodyDelivers'],
      false,
    ],
    [
      'says that no store nearby sells its products',
      {address, pages: loaded({...page(), meta: {nextPage: null, totalCount: 3}})},
      true,
      ['nobodySells'],
    ],
    [
      'shows a product once if it has moved between two pages',
      {address, pages: loaded(page(1, 2), page(2, 3))},
      true,
      [1, 2, 3],
    ],
  ] as const)('%s', (_, shared, isAuthorized, expected, isAnybodyNear: boolean = true) => {
    const {rows, hasItems} = selectorSharedWishlistModal(shared, isAuthorized, isAnybodyNear);
    const shown = rows.map(row =>
      row.type === 'item' ? row.product.serverId : row.type === 'error' ? row.error : row.type,
    );
    expect([shown, hasItems]).toEqual([expected, typeof expected[0] === 'number']);
  });
});

describe('removing a product', () => {
  const wish = (id: number) =>
    ({
      uniqId: String(id),
      isInStock: true,
      product: convertDtoToProduct({...makeProductDTO(), id, sku: `sku-${id}`}),
    }) as FavoritesLineItem;
  const ready: TabState = {
    ...withTabData(initState(), {items: {inStock: [wish(1), wish(2)], outOfStock: []}}),
    type: 'Ready',
  };
  const idsOf = ({data}: TabState) => data.items.inStock.map(({product}) => product.serverId);

  it('takes it out of the wishlist at once, and for good when the server agrees', () => {
    const [removed, effects] = updateRemoveItem(env, ready, '1');
    expect([idsOf(removed), JSON.stringify(effects)]).toEqual([
      [2],
      expect.stringContaining('wishlist/sku-1'),
    ]);
    const [last] = updateRemoveItem(env, removed, '2');
    expect(last.type).toBe('Empty');
    const [settled, refresh] = updateItemRemoved(last, makeAnswer(undefined, 'sku-1'));
    expect([idsOf(settled), refresh]).toEqual([[], publicFavoritesApi.refreshFavorites()]);
  });

  it('unlikes a product of the liked list', () => {
    const [left, effects] = updateRemoveLiked(ready, '1');
    expect([idsOf(left), effects]).toEqual([[2], publicFavoritesApi.removeFromFavorites('sku-1')]);
  });

  it('puts it back when the server refuses, without disturbing a running request', () => {
    const [removed] = updateRemoveItem(env, {...ready, type: 'FetchingMore'}, '1');
    expect(removed.type).toBe('FetchingMore');
    const [back, notice] = updateItemRemoved(removed, makeErrorAnswer(500, {}, 'sku-1'));
    expect([idsOf(back), back.type]).toEqual([[1, 2], 'FetchingMore']);
    expect(JSON.stringify(notice)).toContain('Не\u00a0получилось');
  });
});
