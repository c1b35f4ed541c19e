import type {Env, StateSource, Update} from '@lmco/core-runtime';
import {next, pair} from '@lmco/core-runtime';
import {trackCategoryViewed} from '@lmco/fmodule-catalog';
import {openSearchFromCategory, PRODUCT_CENTRIC_SEARCH_SCREEN} from '@lmco/fmodule-product-centric-search';
import {ECategoryViewedSource} from '@lmco/smodule-analytics';
import {EScreens, findRoute, makeNavigateEffect} from '@lmco/smodule-navigation';
import type {ProductListFetchParams} from '@lmco/smodule-product-list-paginator';
import type {ListedTaxon} from '@lmco/smodule-taxons';
import {getTaxonsEntry, leaveTaxon, openCatalog, publicApi as publicTaxonsApi} from '@lmco/smodule-taxons';
import type {Msg} from './messages';
import type {ProductsListState as State} from './state';

type CategoryParams = Pick<ProductListFetchParams, 'storeId' | 'label' | 'taxonId'>;

/** Returns `undefined` until the store's categories have loaded. */
export const findCategory = (
  from: StateSource,
  {storeId, label, taxonId}: CategoryParams,
): ListedTaxon | undefined => {
  const {taxons = [], promotedTaxons = []} = getTaxonsEntry(from, storeId || label)?.data ?? {};
  return [...taxons, ...promotedTaxons].find(({id}) => String(id) === String(taxonId));
};

type MsgData<Type extends Msg['type']> = Extract<Msg, {readonly type: Type}>['data'];

/** Messages of a category's screen that don't concern its list. */
export const categoryHandlers = {
  // If a link has opened the screen, nothing has requested the categories yet. The screen's title comes from
  // them.
  categoryOpened: (state: State): Update<State> => {
    const {storeId} = state.fetchParams;
    return storeId ? pair(state, publicTaxonsApi.loadStoreTaxons({storeId})) : next(state);
  },
  categoryViewed: (
    state: State,
    viewed: MsgData<'categoryViewed'>,
    env: Pick<Env, 'state'>,
  ): Update<State> => {
    const {fetchParams} = state;
    const {storeId} = fetchParams;
    return pair(
      state,
      trackCategoryViewed({selectedTaxon: findCategory(env, fetchParams), storeId}, viewed, env),
    );
  },
  searchPressed: (state: State, _: unknown, env: Env): Update<State> => {
    const {fetchParams} = state;
    const {storeId, q} = fetchParams;
    // Results from all stores were usually opened from the search, so this returns to it.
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
  // The catalogue tab shows a single store, so it is of no use for a list of all stores.
  openCatalogPressed: (state: State, _: unknown, env: Env): Update<State> =>
    pair(state, state.fetchParams.storeId ? openCatalog() : leaveTaxon(0, env)),
};
