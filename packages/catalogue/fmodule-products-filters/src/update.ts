import type {Effects, Update} from '@lmco/core-runtime';
import {makeUpdate, next, pair} from '@lmco/core-runtime';
import {isEqual} from '@lmco/core-utils';
import type {ProductsListState} from '@lmco/fmodule-products-list';
import {productsList, publicApiProductsList} from '@lmco/fmodule-products-list';
import {EProductFilterInitiatedSourceType} from '@lmco/smodule-analytics';
import {EScreens, makeCloseScreenEffect, makeNavigateEffect} from '@lmco/smodule-navigation';
import type {ProductFilter} from '@lmco/smodule-product-list-paginator';
import {makeStartFeedbackEffect, uxFeedbackSourceForFilters} from '@lmco/smodule-user-feedback';
import {PaginationType} from '@lmco/utils-paginator';
import {events, mapFilterDataToAnalyticType} from './analytics';
import type {FiltersEnv} from './counting';
import {receiveCount, stopCounting, updateSelection} from './counting';
import {FILTER_CHECKLIST, FILTERS_DETAILS_SCREEN, FILTERS_SCREEN} from './ids';
import type {Msg} from './messages';
import {msgs} from './messages';
import {getFacets, getNewFacets, getNewValues, toggleOption, withoutFacet} from './selection';
import {MODAL_PRODUCTS_LIST_SORT} from './sort/ids';
import type {State} from './state';
import {CATEGORY, ROOT_CATEGORY_ID} from './top/chips';

export const init = (env: FiltersEnv): Update<State> => {
  const {productsListInstanceId, fetchParams} = env.flags;
  const isSearch = env.currentRoute?.name === EScreens.SEARCH_SCREEN;
  return pair(
    {
      initialFiltersData: null,
      newFiltersData: null,
      isShowNotification: false,
      applyedFilters: {},
      selectedCheckListFilters: {},
      sourceType: EProductFilterInitiatedSourceType.FiltersModal,
      fetchParams: {...fetchParams, ...productsList.read(env, productsListInstanceId)?.fetchParams},
      products: {type: 'empty'},
      uxFeedBackSource: uxFeedbackSourceForFilters[isSearch ? 'Search' : 'Catalogue'],
    },
    publicApiProductsList.addSubscribeToState(productsListInstanceId, {
      moduleId: env.id,
      msgResult: msgs.updateProductsList.type,
    }),
  );
};

/**
 * Takes the filters from the list itself, because it may have been opened with some, or cleared elsewhere.
 */
const withFetchParams = (state: State, fetchParams: State['fetchParams']): State => {
  const filter = fetchParams.filter ?? {};
  return {
    ...state,
    fetchParams,
    applyedFilters: isEqual(filter, state.applyedFilters) ? state.applyedFilters : filter,
  };
};

const syncWithList = (state: State, {products, fetchParams}: ProductsListState): State =>
  withFetchParams({...state, products}, fetchParams);

/**
 * Prepares a filter screen: it starts with the filters of the list. A selection that was not applied is
 * discarded.
 */
const startFromListFilters = (state: State, env: FiltersEnv): Update<State> => {
  const {products, applyedFilters} = state;
  const newState = {...state, newFiltersData: null, selectedCheckListFilters: {}, isShowNotification: false};
  // An empty list has no facets, so they are requested here.
  return products.type === PaginationType.EMPTY
    ? updateSelection(newState, applyedFilters, env)
    : next(newState);
};

/** Filters the list. `filter` must contain all facets, because it replaces the previous one as a whole. */
const applyFilter = (state: State, filter: ProductFilter, {flags}: FiltersEnv): Update<State> => {
  const after = withFetchParams(state, {...state.fetchParams, filter});
  if (after.applyedFilters === state.applyedFilters) return next(after);
  const {storeId, taxonId} = after.fetchParams;
  return pair(after, [
    publicApiProductsList.restartProductsList(flags.productsListInstanceId, {filter}),
    events.filtered({
      sourceType: state.sourceType,
      storeId,
      taxonId,
      filters: mapFilterDataToAnalyticType({values: filter, filters: getFacets(getNewFacets(state), filter)}),
    }),
  ]);
};

const openFilters = (state: State, env: FiltersEnv): Update<State> => {
  const {storeId, taxonId} = state.fetchParams;
  const [newState, effects] = startFromListFilters(state, env);
  return pair(newState, [
    effects,
    makeNavigateEffect({
      name: EScreens.FILTERS_STACK,
      params: {screen: FILTERS_SCREEN, params: {instanceID: env.id}},
    }),
    events.filterInitiated({sourceType: state.sourceType, storeId, taxonId}),
  ]);
};

const openDetails = (state: State, facetKey: string, env: FiltersEnv): Update<State> => {
  const [newState, effects] = startFromListFilters(state, env);
  return pair(newState, [
    effects,
    makeNavigateEffect({name: FILTERS_DETAILS_SCREEN, params: {instanceID: env.id, facetKey}}),
  ]);
};

const closeFiltersScreen = (env: FiltersEnv): Effects => [
  stopCounting(env),
  makeCloseScreenEffect(FILTERS_SCREEN, FILTERS_DETAILS_SCREEN),
];

const applyFilterAndLeave = (state: State, filter: ProductFilter, env: FiltersEnv): Update<State> => {
  const [filtered, effects] = applyFilter(state, filter, env);
  return pair(filtered, [effects, closeFiltersScreen(env)]);
};

const closeCheckList = (): Effects => makeCloseScreenEffect(FILTER_CHECKLIST);

export const update = makeUpdate<State, Msg, FiltersEnv>({
  setInitialFilters: (state, {data}) =>
    next(isEqual(data, state.initialFiltersData) ? state : {...state, initialFiltersData: data}),
  updateProductsList: (state, list) => next(syncWithList(state, list)),

  goToFiltersScreen: (state, {fetchParams}, env) =>
    openFilters(withFetchParams(state, {...state.fetchParams, ...fetchParams}), env),
  goToDetailsFiltersScreen: (state, {key, fetchParams}, env) =>
    openDetails(withFetchParams(state, {...state.fetchParams, ...fetchParams}), key, env),
  startFiltersOpenFeedback: state => pair(state, makeStartFeedbackEffect({id: state.uxFeedBackSource})),
  goBack: (state, _, env) => pair(state, closeFiltersScreen(env)),

  selectFilters: (state, pressedOption, env) =>
    updateSelection(state, toggleOption(getNewValues(state), pressedOption, state.initialFiltersData), env),
  resetSelectedFilters: (state, {key}, env) =>
    updateSelection(state, key === undefined ? {} : withoutFacet(getNewValues(state), key), env),
  loadedFetchFilters: (state, answer) => next(receiveCount(state, answer)),
  applyFilters: (state, _, env) => applyFilterAndLeave(state, getNewValues(state), env),

  // The screen with all options of a facet has its own selection, which is taken over when it is applied
  // there.
  goToChecklistFiltersScreen: (state, {key}, env) =>
    pair(
      {...state, selectedCheckListFilters: getNewValues(state)},
      makeNavigateEffect({name: FILTER_CHECKLIST, params: {instanceID: env.id, facetKey: key}}),
    ),
  selectFiltersFromCheckList: (state, pressedOption) =>
    next({
      ...state,
      selectedCheckListFilters: toggleOption(
        state.selectedCheckListFilters,
        pressedOption,
        state.initialFiltersData,
      ),
    }),
  resetSelectedFiltersForCheckList: state => next({...state, selectedCheckListFilters: {}}),
  applyFiltersForCheckList: (state, _, env) => {
    const {selectedCheckListFilters: values} = state;
    if (isEqual(values, getNewValues(state))) return pair(state, closeCheckList());
    const [chosen, effects] = updateSelection(state, values, env);
    return pair(chosen, [closeCheckList(), effects]);
  },
  goBackFromCheckList: state => pair(state, closeCheckList()),

  productFilteredAnalytic: (state, data) => pair(state, events.filtered(data)),

  // Messages of the filter bar above the list.
  ON_FILTERS: (state, _, env) => openFilters(state, env),
  ON_PRESS_SORT: (state, _, {flags: {productsListInstanceId}}) =>
    pair(
      state,
      makeNavigateEffect({name: MODAL_PRODUCTS_LIST_SORT, params: {flags: {productsListInstanceId}}}),
    ),
  ON_PRESS_CATEGORY_FILTER: (state, _, env) => openDetails(state, CATEGORY, env),
  ON_PRESS_TOP_FILTERS: (state, {isRemoval, ...pressedOption}, env) => {
    if (isRemoval) return applyFilter(state, withoutFacet(state.applyedFilters, pressedOption.key), env);
    return pressedOption.value === undefined
      ? openDetails(state, pressedOption.key, env)
      : applyFilter(state, toggleOption(state.applyedFilters, pressedOption, state.initialFiltersData), env);
  },
  SELECT_CATEGORY: (state, {id}, env) => {
    const otherFilters = withoutFacet(state.applyedFilters, CATEGORY);
    return applyFilterAndLeave(
      state,
      id === ROOT_CATEGORY_ID ? otherFilters : {...otherFilters, [CATEGORY]: [id]},
      env,
    );
  },
  APPLY_FILTERS: applyFilter,
  APPLY_SORT: (state, {key}, {flags}) =>
    pair(state, publicApiProductsList.changeSortValue(flags.productsListInstanceId, key)),
  UPDATE_PRODUCTS_LIST: (state, list) => next(syncWithList(state, list)),
  TAP_CLOSE_MODAL: (state, _, env) => pair(state, closeFiltersScreen(env)),
});
