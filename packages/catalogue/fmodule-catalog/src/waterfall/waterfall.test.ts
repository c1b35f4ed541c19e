import {asModuleId} from '@lmco/core-runtime';
import {constants} from '@lmco/dsgn-sstm';
import {convertDtoToProduct, makeProductDTO} from '@lmco/smodule-products';
import {listTaxons} from '@lmco/smodule-taxons';
import {afterEach, describe, expect, it, vi} from 'vitest';
import {msgs} from '../catalog/messages';
import type {State} from '../catalog/state';
import {makeState} from '../catalog/state';
import {onDispose, update} from '../catalog/update';
import {
  convertToCardWaterfall,
  countColumnForWaterfallCatalogCalc,
  generateFormDataForViewWaterfallCategories,
  getItemSize,
  isEmptyData,
} from './layout';
import type {RecsMsg} from './messages';
import {checkIsRecsMsg, recsMsgs} from './messages';
import {countSeenProducts} from './views/recommendation-list';

afterEach(() => void vi.restoreAllMocks());
const inWindow = (width: number) => {
  vi.spyOn(constants, 'windowWidth', 'get').mockReturnValue(width);
  vi.spyOn(constants, 'isScreenSmall', 'get').mockReturnValue(width <= 360);
};

describe('the grid', () => {
  it.each([
    [7, 3, [0, 0, 2]],
    [6, 3, [0, 0]],
    [1, 2, [1]],
    [0, 3, []],
  ])('lays out %i cards in rows of %i', (count, columns, blanks) => {
    const cards = Array.from({length: count}, (_, id) => ({id}));
    const rows = generateFormDataForViewWaterfallCategories(cards, columns);
    expect(rows.map(row => row.filter(isEmptyData).length)).toEqual(blanks);
    expect(rows.every(row => row.length === columns)).toBe(true);
    expect(rows.flat().filter(cell => !isEmptyData(cell))).toEqual(cards);
    expect(new Set(rows.flat().map(({id}) => id)).size).toBe(rows.flat().length);
  });

  it('adapts the size of its cells to the window', () => {
    inWindow(360);
    expect(getItemSize(2)).toMatchObject({width: 160, height: expect.closeTo(188.235, 3)});
    expect(getItemSize(3)).toMatchObject({width: 104, height: expect.closeTo(122.353, 3)});
    expect(countColumnForWaterfallCatalogCalc(9)).toBe(2);
    inWindow(393);
    expect([0, 3, 4].map(countColumnForWaterfallCatalogCalc)).toEqual([2, 2, 3]);
  });

  it.each([
    [{softHyphenName: 'Моло\u00ADчное', width: 200}, 'Моло\u200Bчное', {width: 200, height: 146}],
    [{softHyphenName: '', width: 0, height: 90}, 'Молочное', {width: 165, height: 90}],
    [undefined, 'Молочное', {width: 165, height: 146}],
  ])(
    'takes the title and size of a card from the category’s appearance',
    (appearance, title, heightRatio) => {
      const [taxon] = listTaxons([
        {id: 1, name: 'Молочное', productsCount: 1, appearance, backgroundColors: []},
      ]);
      const small = convertToCardWaterfall(false)(taxon!);
      expect(small).toMatchObject({title, heightRatio, shouldShowBackground: false, image: null});
      expect(convertToCardWaterfall(true)(taxon!).heightRatio).toEqual({width: 165, height: 176});
    },
  );
});

describe('recommendations in the catalogue', () => {
  const env = {id: asModuleId('catalog'), flags: {}, state: {get: () => undefined}} as never;
  const start = makeState({isStoreSetByCaller: true, isAdditionalOrderFlow: false, isWaterfall: true});
  const product = convertDtoToProduct(makeProductDTO({id: 7}));
  const step = (state: State, msg: RecsMsg) => {
    const [after, effects] = update(msg, state, env);
    return {after, text: JSON.stringify(effects)};
  };

  it('use message types that the catalogue’s own messages don’t have', () => {
    expect(Object.values(recsMsgs).every(({type}) => checkIsRecsMsg({type}))).toBe(true);
    expect(Object.values(msgs).some(({type}) => checkIsRecsMsg({type}))).toBe(false);
  });

  it('come from a list instance that ends with the catalogue', () => {
    const spawned = (instanceId: string) =>
      recsMsgs.SPAWN_RECS_ALL_MODULE({ok: true, instanceId, extra: undefined});
    const {after} = step(start, spawned('list'));
    const shown = step(after, recsMsgs.UPDATE_RECS_ALL_MODULE({products: [product]})).after;
    expect(shown.recs.products).toEqual([product]);
    expect(step(shown, spawned('newer')).text).toContain('"instanceModuleId":"list"');
    expect(JSON.stringify(onDispose(shown, env))).toContain('"instanceModuleId":"list"');
    const refreshed = step(shown, recsMsgs.REFRESH_RECS_PRODUCTS());
    expect(refreshed.after).toBe(shown);
    expect(refreshed.text).toContain('"msg":{"type":"refresh"}');
  });

  it('wait for the shelves above the list, also after a refresh', () => {
    const spawned = recsMsgs.SPAWN_RECS_MODULE({ok: true, instanceId: 'rows', extra: 101});
    const inStore = {...start, storeId: 101};
    const waiting = step(inStore, spawned);
    expect(waiting.text).not.toContain('fmodule-recommendations-all');
    const loaded = recsMsgs.LOADED_RECS_BLOCK({} as never);
    expect(step(waiting.after, loaded).text).toContain('fmodule-recommendations-all');
    const refreshed = step(waiting.after, recsMsgs.REFRESH_RECS_PRODUCTS());
    expect(refreshed.text).toContain('addSubscriber');
    expect(refreshed.text).not.toContain('fmodule-recommendations-all');
    // Recommendations for a store that the customer has left aren't shown.
    const inOtherStore = step({...inStore, storeId: 102}, spawned);
    expect(inOtherStore.after.recs.blocksId).toBeUndefined();
    expect(inOtherStore.text).toContain('"instanceModuleId":"rows"');
  });

  // Five products in three rows. Each row takes 314 points with its gap.
  it.each([
    [5, 900, 0],
    [5, 600, 2],
    [5, 1, 4],
    [5, -20, 5],
  ])('count as seen once their row is visible', (count, below, seen) =>
    expect(countSeenProducts(count, below)).toBe(seen),
  );

  it('are added to the placed order if the catalogue was opened for it', () => {
    const add = (isAdditionalOrderFlow: boolean) =>
      step({...start, isAdditionalOrderFlow}, recsMsgs.ADD_PRODUCT_RECS({product, index: 2})).text;
    expect(add(true)).toContain('additional-order/addProduct');
    expect(add(false)).not.toContain('additional-order');
  });
});
