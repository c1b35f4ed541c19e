import type {Env} from '@lmco/core-runtime';
import {asModuleId, makeDispatchEffect} from '@lmco/core-runtime';
import {TextMeasure} from '@lmco/dsgn-sstm';
import {instanceModuleId as adultId} from '@lmco/smodule-adult';
import {instanceModuleId as favoritesId} from '@lmco/smodule-favorites';
import type {ProductBadgeSet} from '@lmco/smodule-products';
import {makeProductDTO} from '@lmco/smodule-products';
import {PaginationType} from '@lmco/utils-paginator';
import {describe, expect, it, vi} from 'vitest';
import type {ProductListEntity} from './entities';
import {
  addComplementaryRecsToEntities,
  mergeBannersWithEntitiesUpdater,
  removeComplementaryRecsFromEntities,
} from './inserts';
import {convertDtoWithAdsToProduct} from './list-product';
import {adultUpdate, badgesUpdate, favoritesUpdate} from './list-updates';
import {measureEntitiesForRedesignCard} from './measuring';
import {getProductsData} from './page-updates';
import type {ProductListPageData} from './pages';
import {getImages, makeProductEntity} from './product-entity';
import {handleReceiveBadges} from './recommendations';
import {convertToChunks, getItemHashCode, keyExtractor} from './rows';

const options = {isBmplDiscountEnabled: true, isDisableAllOV: false};
const photo = (name: string) => ({
  miniUrl: `https://img.test/size-100/${name}`,
  smallUrl: `https://img.test/size-220/${name}`,
  previewUrl: '',
  productUrl: '',
  originalUrl: '',
});
const productOf = (id: number, dto: Parameters<typeof makeProductDTO>[0] = {}) =>
  convertDtoWithAdsToProduct(makeProductDTO({id, sku: `sku-${id}`, ...dto}));
const notAdult = {isAgeConfirmed: false};
const marks = {packs: 0, isFavorite: false, age: notAdult};

const listOf = (count: number, dto?: Parameters<typeof makeProductDTO>[0]) => {
  const productsData = Array.from({length: count}, (_, index) => productOf(index + 1, dto));
  const entities = productsData.map(product => makeProductEntity(product, 'product', marks, options));
  const data = {entities, productsData, chunks: convertToChunks(entities)} as unknown as ProductListPageData;
  return {
    products: {type: PaginationType.DATA, data: {data}},
    subscribers: [{moduleId: 'filters', msg: 'CHANGED'}],
    isComplementaryRecsVisible: false,
  } as const;
};
const rowsOf = (state: Pick<ReturnType<typeof listOf>, 'products'>) =>
  getProductsData(state)!.chunks.map(row => row.map(({id, type}) => id ?? type).join(' '));
const envWith = (states: Readonly<Record<string, unknown>>) =>
  ({state: {get: (id: string) => states[id]}}) as unknown as Env;

const named = (...names: readonly string[]): ProductListEntity[] =>
  names.map(name => ({id: name, type: /^\d/.test(name) ? 'product' : name}) as ProductListEntity);

describe('the rows', () => {
  it.each([
    ['1 2 3 4 5', '1 2|3 4|5'],
    ['1 2 ads 3', '1 2|ads|3'],
    ['1 complementaryRecs 2 3', '1|complementaryRecs|2 3'],
    ['productFeedbackCarousel 1 2', 'productFeedbackCarousel|1 2'],
  ])('of %s are %s', (feed, rows) => {
    const chunks = convertToChunks(named(...feed.split(' ')));
    expect(chunks.map(row => row.map(({id}) => id).join(' ')).join('|')).toBe(rows);
    expect(new Set(chunks.map(keyExtractor)).size).toBe(chunks.length);
  });

  it('have a hash code that changes with everything that a card shows', () => {
    const card = makeProductEntity(productOf(1), 'product', marks, options);
    const badge = {id: 'a', type: 'TEXT', backgroundColor: [], align: ''} as const;
    const changes = [
      card,
      {...card, packs: 2},
      {...card, isFavorite: true},
      {...card, image: {uri: 'other'}},
      {...card, price: 1},
      {...card, productBadges: {bottomRight: [badge]}},
      {...card, productBadges: {topLeft: [badge]}},
    ];
    expect(new Set(changes.map(changed => getItemHashCode([changed]))).size).toBe(changes.length);
  });
});

describe('content between the products', () => {
  it('adds recommendations below the row of the product, and removes them', () => {
    const state = listOf(5);
    const add = (id: string, pointer: string) => addComplementaryRecsToEntities(state, 'recs', id, pointer);
    const inFirstRow = ['1 2', 'recs', '3 4', '5'];
    expect([add('1', 'left'), add('2', 'right')].map(rowsOf)).toEqual([inFirstRow, inFirstRow]);
    expect(rowsOf(add('5', 'left'))).toEqual(['1 2', '3 4', '5', 'recs']);
    expect(add('9', 'left')).toBe(state);
    const removed = removeComplementaryRecsFromEntities(add('1', 'left'));
    expect([rowsOf(removed), removed.isComplementaryRecsVisible]).toEqual([rowsOf(state), false]);
  });

  it.each([
    [20, '', [8, 17]],
    [9, '', []],
    [10, '', [8]],
    [20, 'ads', [0, 9, 18]],
  ])(
    'puts a banner after every eighth of %i products (content before them: "%s")',
    (count, leading, places) => {
      const banner = (id: string) => ({type: 'ads', id, instanceId: id, content: {}}) as const;
      const products = named(...Array.from({length: count}, (_, index) => String(index + 1)));
      const feed = leading ? [banner('leading'), ...products] : products;
      const placed = mergeBannersWithEntitiesUpdater({spawnedAdsBanners: [banner('a'), banner('b')]}, feed);
      expect(placed.flatMap(({type}, place) => (type === 'ads' ? [place] : []))).toEqual(places);
      expect(
        mergeBannersWithEntitiesUpdater({spawnedAdsBanners: [banner('a'), banner('b')]}, placed),
      ).toEqual(placed);
    },
  );
});

describe('updates of all cards', () => {
  const makeNotification = (state: unknown) => [
    makeDispatchEffect({type: 'CHANGED', data: state}, asModuleId('filters')),
  ];

  it('marks favourites, and changes only the rows that contain them', () => {
    const state = listOf(4);
    const env = envWith({[favoritesId]: {items: {'sku-3': true, 'sku-1': false}}});
    const [liked, effects] = favoritesUpdate(state, env);
    const before = getProductsData(state)!;
    const after = getProductsData(liked)!;
    expect(after.entities.map(entity => 'isFavorite' in entity && entity.isFavorite)).toEqual([
      false,
      false,
      true,
      false,
    ]);
    expect(after.chunks.map((row, place) => row === before.chunks[place])).toEqual([true, false]);
    expect(effects).toEqual(makeNotification(liked));
    expect([...favoritesUpdate(liked, env)]).toEqual([liked, []]);
  });

  it('shows adult products unblurred once the age is confirmed, or if the store doesn’t require it', () => {
    const wine = {
      images: [photo('wine.png')],
      requirements: [{title: '18+', type: 'alcohol' as const}],
      storeId: 7,
    };
    const state = listOf(1, wine);
    const imageAfter = (adult?: object) => {
      const [entity] = getProductsData(adultUpdate(state, envWith({[adultId]: adult}))[0])!.entities;
      return (entity as {image: {uri: string}}).image.uri;
    };
    const product = productOf(1, wine);
    const masked = (getImages(product, notAdult).image as {uri: string}).uri;
    const real = (getImages(product, {isAgeConfirmed: true}).image as {uri: string}).uri;
    expect(masked).not.toBe(real);
    const rules = (prohibitionType: string) => ({
      isAgeConfirmed: false,
      restrictionsInfo: {restrictions: [{storeId: '7', productRestriction: [{prohibitionType}]}]},
    });
    expect([undefined, rules('alcohol')].map(imageAfter)).toEqual([masked, masked]);
    expect([rules('tobacco'), {isAgeConfirmed: true}].map(imageAfter)).toEqual([real, real]);
  });

  it('adds badges only once', () => {
    const first = {topLeft: []};
    const [withBadges] = badgesUpdate(listOf(2), {'sku-1': first});
    const [same, effects] = badgesUpdate(withBadges, {'sku-1': {underTitle: []}});
    expect([same, effects]).toEqual([withBadges, []]);
    expect(getProductsData(withBadges)!.entities).toMatchObject([
      {productBadges: first},
      {productBadges: null},
    ]);
  });

  it('shows only one badge on recommended cards, and notifies subscribers of the change', () => {
    const badge = (id: string) => ({id, type: 'TEXT', backgroundColor: [], align: ''}) as const;
    const products = [{sku: 'a'}, {sku: 'b'}];
    const state = {
      products,
      paginator: {type: PaginationType.DATA, data: {data: {products}}},
      subscribersToFullState: [{moduleId: 'screen', resultMsg: 'CHANGED'}],
    } as const;
    const news = (productBadges: Record<string, ProductBadgeSet>) => ({
      type: 'BADGES',
      data: {state: {data: {productBadges}}},
    });
    const [changed, effects] = handleReceiveBadges(
      state,
      news({a: {bottomRight: [badge('1'), badge('2')], topLeft: [badge('3')]}, b: {topLeft: [badge('4')]}}),
    );
    const shown = [{sku: 'a', productBadges: {bottomRight: [badge('1')]}}, {sku: 'b'}];
    expect([changed.products, changed.paginator.data]).toEqual([shown, {data: {products: shown}}]);
    expect([effects].flat(9)).toEqual([
      makeDispatchEffect({type: 'CHANGED', data: {msgType: 'BADGES'}}, asModuleId('screen')),
    ]);
    expect([...handleReceiveBadges(state, news({b: {topLeft: [badge('4')]}}))]).toEqual([state, []]);
  });
});

it('measures all texts of a page in one call, and assigns the results to the right products', async () => {
  const measure = vi
    .spyOn(TextMeasure, 'measureBatch')
    .mockImplementation(async requests =>
      requests.map(({text}) => ({lineCount: text === 'Чай' ? 1 : 2, width: text.startsWith('9') ? 500 : 10})),
    );
  const dto = (name: string, price: number) => makeProductDTO({name, price, originalPrice: 100});
  const measured = await measureEntitiesForRedesignCard([
    dto('Чай', 100),
    {type: 'productFeedbackCarousel', items: []},
    dto('Чай', 99),
    dto('Молоко', 100),
    dto('Молоко', 99),
  ]);
  expect(measured.map(entity => 'redesignType' in entity && entity.redesignType)).toEqual([
    1,
    false,
    3,
    2,
    4,
  ]);
  expect(measure).toHaveBeenCalledOnce();
});
