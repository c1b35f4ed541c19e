import {asModuleId, pair} from '@lmco/core-runtime';
import {instanceModuleId as chosenStoreId} from '@lmco/smodule-chosen-store';
import {publicFeatureFlagsApi} from '@lmco/smodule-feature-flags';
import type {Category, TaxonsEntry} from '@lmco/smodule-taxons';
import {listTaxons, instId as taxonsId} from '@lmco/smodule-taxons';
import {beforeEach, describe, expect, it, vi} from 'vitest';
import {
  makeCategoryShowedAnalyticEffect,
  makeCategoryViewedAnalyticEffect,
  trackCategoryViewed,
} from './analytics';
import type {Msg} from './catalog/messages';
import {msgs} from './catalog/messages';
import type {State} from './catalog/state';
import {init, update} from './catalog/update';
import {makePressTaxons, refreshTaxons, msgs as taxonMsgs} from './taxon/messages';
import {init as initTaxon, update as updateTaxon} from './taxon/update';

beforeEach(() => {
  vi.spyOn(publicFeatureFlagsApi, 'getFeatureState').mockReturnValue(pair({enabled: false} as never, []));
});

const wine = {title: 'Алкоголь', type: 'alcohol'} as const;
const category = (id: number, name: string, fields: Partial<Category> = {}): Category => ({
  id,
  name,
  productsCount: 3,
  ...fields,
});
const taxons = listTaxons([
  category(10, 'Еда', {description: 'Вкусная', children: [category(101, 'Хлеб'), category(102, 'Сыр')]}),
  category(22, 'Вино', {requirements: [wine]}),
]);
const [food, bread, , drinks] = taxons;

const loaded: TaxonsEntry = {type: 'loaded', data: {taxons}};
const failed: TaxonsEntry = {type: 'failed', data: {}};

const envWith = (store: number | undefined, entries: readonly [number, TaxonsEntry][], flags = {}) =>
  ({
    id: asModuleId('page'),
    flags,
    state: {
      get: (id: string) =>
        id === taxonsId
          ? {data: new Map(entries)}
          : id === chosenStoreId
            ? {chosenStoreId: store, chosenStore: store && {serverId: store, vertical: 'zoo'}}
            : undefined,
    },
  }) as never;

const read = (effects: unknown) => JSON.stringify(effects);

describe('the catalogue of the chosen store', () => {
  const step = (message: Msg, state: State, env: never) => update(message, state, env);

  it('waits until a store is chosen, and reloads when the customer chooses another one', () => {
    const [none, effects] = init(envWith(undefined, []));
    expect(none.storeId).toBeUndefined();
    expect(read(effects)).not.toContain('loadStoreTaxons');
    const [first, requestEffects] = step(msgs.chosenStoreChanged(0), none, envWith(201, []));
    expect(first).toMatchObject({storeId: 201, taxonsStateType: 'initial_loading'});
    expect(read(requestEffects)).toContain('"storeId":201');
    const [shown] = step(msgs.taxonsChanged(0), first, envWith(201, [[201, loaded]]));
    expect(shown.mainTaxons).toEqual([food, drinks]);
    const [other] = step(msgs.chosenStoreChanged(0), shown, envWith(301, [[201, loaded]]));
    expect(other).toMatchObject({storeId: 301, mainTaxons: []});
  });

  it('checks the age after a press, then opens subcategories or products', () => {
    const env = envWith(201, [[201, loaded]]);
    const [state] = init(env);
    const [, entering] = step(msgs.taxonPressed(food!), state, env);
    expect(read(entering)).toContain('taxonAgeChecked');
    const taxonToOpen = {taxon: food!, storeId: 201};
    expect(read(step(msgs.taxonAgeChecked({extra: taxonToOpen}), state, env)[1])).toContain(
      '"name":"TaxonScreen"',
    );
    const leafToOpen = {extra: {...taxonToOpen, taxon: drinks!}};
    expect(read(step(msgs.taxonAgeChecked(leafToOpen), state, env)[1])).toContain('"name":"ProductsScreen"');
  });
});

describe('a category', () => {
  const flags = {storeId: 201, taxonId: 10};

  it('shows its subcategories when they have loaded, and can reload after a failure', () => {
    const [loading, effects] = initTaxon(envWith(201, [], flags));
    expect(loading).toMatchObject({isLoading: true, taxons: []});
    expect(read(effects)).toContain('loadStoreTaxons');
    const [afterFailure] = updateTaxon(
      taxonMsgs.TAXONS_CHANGED(0),
      loading,
      envWith(201, [[201, failed]], flags),
    );
    expect(afterFailure).toMatchObject({isLoading: false, hasFailed: true});
    const [afterRefresh, requestEffects] = updateTaxon(
      refreshTaxons,
      afterFailure,
      envWith(201, [[201, failed]], flags),
    );
    expect(read(requestEffects)).toContain('"isForced":false');
    const [shown] = updateTaxon(
      taxonMsgs.TAXONS_CHANGED(0),
      afterRefresh,
      envWith(201, [[201, loaded]], flags),
    );
    expect(shown).toMatchObject({selectedTaxon: food, isLoading: false, isRefreshing: false});
    expect(shown.taxons.map(({name}) => name)).toEqual(['Хлеб', 'Сыр']);
    const [, pressed] = updateTaxon(makePressTaxons(bread!), shown, envWith(201, [], flags));
    expect(read(pressed)).toContain('CHECK_ADULT_SUCCESS');
  });
});

describe('analytics', () => {
  const dataOf = (effects: unknown) => JSON.parse(read(effects)).data.msg.data;

  it('reports the categories that the customer saw, with alcohol marked', () => {
    const {categoryAccepted} = dataOf(
      makeCategoryShowedAnalyticEffect({mainTaxons: [food!, drinks!]}),
    ).eventData;
    expect(categoryAccepted).toEqual([{id: 10}, {id: 22, isAlcohol: true}]);
  });

  it('reports the opened category and its position', () => {
    const view = {sourceIdentifier: [7, 8], source: 'catalogue', index: 0};
    const selectedTaxon = {...bread!, collapsibleCategoryName: ''};
    expect(dataOf(makeCategoryViewedAnalyticEffect({selectedTaxon}, view)).eventData).toMatchObject({
      sourceType: ' ',
      sourceIdentifier: '7,8',
      categoryId: 101,
      categoryName: 'Хлеб',
      categoryDepth: 1,
      position: 1,
      retailerVertical: 'grocery',
    });
    expect(makeCategoryViewedAnalyticEffect({}, view)).toEqual([]);
    // The combined catalogue of all stores ignores the chosen store.
    const viewedIn = (storeId: number) =>
      dataOf(trackCategoryViewed({selectedTaxon, storeId}, view, envWith(5, []))).eventData;
    expect(viewedIn(0)).toMatchObject({retailerVertical: 'grocery', productCenticityFlag: true});
    expect(viewedIn(5)).toMatchObject({retailerVertical: 'zoo'});
    expect(viewedIn(5)).not.toHaveProperty('productCenticityFlag');
  });
});
