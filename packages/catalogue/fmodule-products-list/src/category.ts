import type {Env, StateSource, Update} from '@lmco/core-runtime';
import {next, pair} from '@lmco/core-runtime';
import {tellCategoryViewed} from '@lmco/fmodule-catalog';
import {openSearchFromCategory, PRODUCT_CENTRIC_SEARCH_SCREEN} from '@lmco/fmodule-product-centric-search';
import {ECategoryViewedSource} from '@lmco/smodule-analytics';
import {EScreens, findRoute, makeNavigateEffect} from '@lmco/smodule-navigation';
import type {ProductListFetchParams} from '@lmco/smodule-product-list-paginator';
import type {ListedTaxon} from '@lmco/smodule-taxons';
import {getTaxonsEntry, leaveTaxon, openCatalog, publicApi as publicTaxonsApi} from '@lmco/smodule-taxons';
import type {Msg} from './messages';
import type {ProductsListState as State} from './state';

type Place = Pick<ProductListFetchParams, 'storeId' | 'label' | 'taxonId'>;

/** Nothing until the categories of the store are there. */
export const findCategory = (
  from: StateSource,
  {storeId, label, taxonId}: Place,
): ListedTaxon | undefined => {
  const {taxons = [], promotedTaxons = []} = getTaxonsEntry(from, storeId || label)?.data ?? {};
  return [...taxons, ...promotedTaxons].find(({id}) => String(id) === String(taxonId));
};

type DataOf<Type extends Msg['type']> = Extract<Msg, {readonly type: Type}>['data'];

/** What the screen of a category tells beside what its list does. */
export const categoryHandlers = {
  // A link leads here before anybody has asked for the categories, and the screen is called by one.
  categoryOpened: (state: State): Update<State> => {
    const {storeId} = state.fetchParams;
    return storeId ? pair(state, publicTaxonsApi.loadStoreTaxons({storeId})) : next(state);
  },
  categoryViewed: (
    state: State,
    viewed: DataOf<'categoryViewed'>,
    env: Pick<Env, 'state'>,
  ): Update<State> => {
    const {fetchParams} = state;
    const {storeId} = fetchParams;
    return pair(
      state,
      tellCategoryViewed({selectedTaxon: findCategory(env, fetchParams), storeId}, viewed, env),
    );
  },
  searchPressed: (state: State, _: unknown, env: Env): Update<State> => {
    const {fetchParams} = state;
    const {storeId, q} = fetchParams;
    // What was found in all stores mostly lies over its search.
    if (!storeId && q && findRoute(env.navigationRootState, PRODUCT_CENTRIC_SEARCH_SCREEN))
      return pair(state, leaveTaxon(storeId, env));
    return pair(
      state,
      openSearchFromCategory(fetchParams, env) ??
        makeNavigateEffect({
          name: EScreens.SEARCH_SCREEN,
          params: {storeId, source: ECategoryViewedSource.CatalogueIsProductList},
        }),
    );
  },
  // The catalogue in the tab is that of one store.
  openCatalogPressed: (state: State, _: unknown, env: Env): Update<State> =>
    pair(state, state.fetchParams.storeId ? openCatalog() : leaveTaxon(0, env)),
};
