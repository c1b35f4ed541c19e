import {asModuleId, type Env, makeDispatchEffect} from '@lmco/core-runtime';
import {ProductActionSource} from '@lmco/smodule-analytics';
import {makeGoBackEffect} from '@lmco/smodule-navigation';
import {publicCustomInputApi} from '@lmco/smodule-product-custom-input';
import {publicProductOperationApi} from '@lmco/smodule-product-operations';
import {PaginationType} from '@lmco/utils-paginator';
import {expect, it, vi} from 'vitest';
import {msgs, type ShelfEntity} from './messages';
import {getProductsData, type ProductsState} from './state';
import {badgesUpdate, commonUpdater, customInputUpdater, shipmentChangeUpdater} from './updaters';

const card = (id: string, more: Partial<ShelfEntity> = {}): ShelfEntity => ({
  type: 'product',
  id,
  sku: `sku-${id}`,
  storeId: 7,
  productBadges: null,
  packs: 2,
  isAdded: true,
  ...more,
});
const ad: ShelfEntity = {type: 'ads', id: 'ad', productBadges: null, sku: 'sku-ad'};

const listOf = (...entities: ShelfEntity[]): ProductsState => ({
  products: {type: PaginationType.DATA, data: {data: {entities, chunks: []}}},
  subscribers: [{moduleId: 'screen', msg: 'CHANGED'}],
});
const shelfOf = (...entities: ShelfEntity[]) => ({title: 'Скидки', productsState: listOf(...entities)});
const entitiesOf = (productsState: ProductsState) => getProductsData(productsState)?.entities;

const envIn = (isMergeFlow: boolean) => ({state: {get: () => ({isMergeFlow})}}) as unknown as Env;

it('goes back, and opens the product that was pressed by its place among goods and ads', () => {
  const open = vi.spyOn(publicProductOperationApi, 'navigateProducts').mockReturnValue(makeGoBackEffect());
  const state = shelfOf(ad, card('1'), {type: 'complementaryRecs', id: 'recs'}, card('2'));
  const [same, back] = commonUpdater(msgs.goBack(), state);
  expect([same, back]).toEqual([state, makeGoBackEffect()]);

  commonUpdater(msgs.onCardPress({entity: card('2')}), state);
  expect(open).toHaveBeenCalledExactlyOnceWith({
    product: card('2'),
    analyticParams: {index: 2, source: ProductActionSource.CollectionShelf, sourceIdentifier: {empty: ''}},
  });
  for (const entity of [ad, card('unknown'), undefined]) commonUpdater(msgs.onCardPress({entity}), state);
  expect(open).toHaveBeenCalledOnce();
});

it('opens the entry of an amount for goods alone', () => {
  const open = vi.spyOn(publicCustomInputApi, 'spawn').mockReturnValue(makeGoBackEffect());
  const state = shelfOf(ad, card('1'));
  for (const productId of ['ad', 'unknown', '1'])
    customInputUpdater(state, msgs.onOpenCustomInput({productId}));
  customInputUpdater(state, msgs.onPlusPress({productId: '1'}));
  expect(open).toHaveBeenCalledExactlyOnceWith({
    product: card('1'),
    showProductInfo: false,
    analyticParams: {
      source: 'collection_shelf',
      sourceType: 'listing',
      storeId: 7,
      isFromProductQuantityBlock: true,
    },
  });
});

it('gives badges to the goods that wait for them, in both forms of a list', () => {
  const message = msgs.updateBadgesState({badges: {'sku-1': ['hit'], 'sku-2': ['new'], 'sku-ad': ['no']}});
  const entities = [card('1'), card('2', {productBadges: []}), card('3'), ad];
  const [list, effects] = badgesUpdate(listOf(...entities), message);
  expect(entitiesOf(list)).toEqual([{...card('1'), productBadges: ['hit']}, ...entities.slice(1)]);
  expect(list.products.data).toMatchObject({
    data: {
      chunks: [
        [{id: '1'}, {id: '2'}],
        [{id: '3'}, {id: 'ad'}],
      ],
    },
  });
  expect(effects).toEqual([makeDispatchEffect({type: 'CHANGED', data: list}, asModuleId('screen'))]);

  const [shelf, told] = badgesUpdate(shelfOf(card('1')), message);
  expect(shelf).toMatchObject({
    title: 'Скидки',
    productsState: {products: {data: {data: {entities: [{productBadges: ['hit']}]}}}},
  });
  expect(told).toEqual([
    makeDispatchEffect({type: 'CHANGED', data: shelf.productsState}, asModuleId('screen')),
  ]);
});

it('takes the goods of one store out when its part of the cart changes', () => {
  const state = shelfOf(card('1'), card('2', {storeId: 8}));
  const message = msgs.shipmentUpdate({ok: true, storeId: 7});
  const [changed] = shipmentChangeUpdater(state, envIn(false), message);
  expect(entitiesOf(changed.productsState)).toEqual([
    card('1', {packs: 0, isAdded: false}),
    card('2', {storeId: 8}),
  ]);
  const loading = {
    productsState: {...listOf(), products: {type: PaginationType.RESTARTING, data: {requestId: '1'}}},
  } as const;
  for (const [from, env, news] of [
    [state, envIn(true), message],
    [state, envIn(false), msgs.shipmentUpdate({ok: false, storeId: 7})],
    [loading, envIn(false), message],
  ] as const) {
    const [same, effects] = shipmentChangeUpdater(from, env, news);
    expect(same).toBe(from);
    expect(effects).toEqual([]);
  }
});
