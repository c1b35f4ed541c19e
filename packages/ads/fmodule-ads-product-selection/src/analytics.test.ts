import type {Effects, Env} from '@lmco/core-runtime';
import {none, pair} from '@lmco/core-runtime';
import {publicFeatureFlagsApi} from '@lmco/smodule-feature-flags';
import type {ProductListPageData} from '@lmco/smodule-product-list-paginator';
import {convertDtoWithAdsToProduct, convertToChunks} from '@lmco/smodule-product-list-paginator';
import {makeProductDTO} from '@lmco/smodule-products';
import {PaginationType} from '@lmco/utils-paginator';
import {beforeEach, expect, it, vi} from 'vitest';
import {analyticUpdate} from './analytics';
import type {ProductSelectionFlags} from './ids';

const off = {enabled: false, featureState: 'DISABLED'};
beforeEach(() => {
  vi.spyOn(publicFeatureFlagsApi, 'getFeatureState').mockReturnValue(pair(off, none()));
});

const env = {
  id: 'selection',
  config: {API_BASE: 'https://api'},
  appSystemInfo: {},
  flags: {productSelectionId: 'summer'},
  state: {get: () => undefined, has: () => false},
} as unknown as Env<ProductSelectionFlags>;

const productsData = [1, 2, 3].map(id =>
  convertDtoWithAdsToProduct(
    makeProductDTO({
      id,
      sku: `sku ${id}`,
      storeId: 5,
      price: 80,
      originalPrice: 100,
      discount: id === 2 ? 20 : 0,
    }),
  ),
);
const entities = productsData.map(({id}) => ({type: 'product' as const, id}));
const rows = convertToChunks(entities) as unknown as ProductListPageData['chunks'];
const data = {entities, productsData, chunks: rows} as unknown as ProductListPageData;
const shown: Parameters<typeof analyticUpdate>[0] = {
  products: {type: PaginationType.DATA, data: {data}},
  subscribers: [],
  fetchParams: {storeId: 5},
  viewableItemsKeys: {},
};

const eventsOf = (effects: Effects) =>
  ([effects].flat(9) as {data?: {msg?: {data?: {eventName?: string; eventData?: object}}}}[])
    .map(effect => effect.data?.msg?.data)
    .filter(event => event?.eventName === 'Product Rendered')
    .map(event => event?.eventData);
const see = (state: typeof shown, ...places: readonly number[]) =>
  analyticUpdate(state, {viewableItems: places.map(place => ({item: rows[place]!}))}, env);

it('tracks each product once, even if its row is seen again', () => {
  const [afterFirstView, first] = see(shown, 0);
  expect(eventsOf(first)).toMatchObject([
    {source: 'ads_product_selection', sourceIdentifier: 'summer', productId: '1', position: 1, storeId: 5},
    {productId: '2', position: 2, defaultPrice: 80, isDiscount: true, algorithm: 'default'},
  ]);
  const [afterSecondView, second] = see(afterFirstView, 0, 1);
  expect(eventsOf(second)).toMatchObject([{productId: '3', position: 3}]);
  expect(see(afterSecondView, 0, 1)[0]).toBe(afterSecondView);
});

it('tracks nothing while the list refreshes', () => {
  const renewed = {...shown, products: {type: PaginationType.REFRESHING, data: {data, requestId: ''}}};
  expect(eventsOf(see(renewed, 0)[1])).toEqual([]);
});

it('reports each advertised product to its advertiser once', () => {
  const advertised = productsData.map(product => ({
    ...product,
    adsMeta: {
      impId: '',
      impUrls: [`https://counter/${product.id}`],
      trackClickUrls: [],
      metadata: {assetID: ''},
    },
  }));
  const start = {
    ...shown,
    products: {type: PaginationType.DATA, data: {data: {...data, productsData: advertised}}} as const,
  };
  const findCounterUrls = (effects: Effects) => JSON.stringify(effects).match(/https:..counter.\d/g);
  const [afterFirstView, first] = see(start, 0);
  expect(findCounterUrls(first)).toEqual(['https://counter/1', 'https://counter/2']);
  expect(findCounterUrls(see(afterFirstView, 0, 1)[1])).toEqual(['https://counter/3']);
});
