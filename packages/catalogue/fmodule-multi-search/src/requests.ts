import type {Effects, Env, Update} from '@lmco/core-runtime';
import {makeDisposeEffect, next, none, pair} from '@lmco/core-runtime';
import type {ShipAddress} from '@lmco/core-utils';
import {publicAdsModuleApi} from '@lmco/fmodule-ads';
import {ESwitcherValue} from '@lmco/smodule-analytics';
import {FeatureFlags, publicFeatureFlagsApi} from '@lmco/smodule-feature-flags';
import {Paths, publicHttpApi} from '@lmco/smodule-http';
import {ESortKey} from '@lmco/smodule-product-facets';
import type {Paginator} from '@lmco/utils-paginator';
import {makePaginator} from '@lmco/utils-paginator';
import {getCartRetailerIdsMap, getCurrentAddressByFlag} from './cart';
import {appendStores} from './found-stores';
import type {MultiRetailSearchParams} from './ids';
import {msgs} from './messages';
import type {StoresWithProductsAnswer} from './server';
import {StoresWithProductsHttpSchema, VerticalLabelsHttpSchema} from './server';
import type {FoundPages, StateType, VerticalFiltersState} from './state';
import {getSelectedVerticalFilter, getVerticalFilters, NO_ADS, updateStateValues} from './state';

export type SearchEnv = Env<MultiRetailSearchParams>;

const STORES_PER_PAGE = 10;

const NO_COORDINATES = {lat: 0, lon: 0};

/** Returns the delivery address of the cart, or else the one that the search was opened with. */
export const getAddress = ({data}: StateType, env: SearchEnv): ShipAddress | undefined =>
  getCurrentAddressByFlag({isCartServiceEnnabled: data.isCartServiceEnabled, env}) ??
  env.flags.shipAddress ??
  undefined;

const getCoordinates = (state: StateType, env: SearchEnv) => {
  const {lat, lon} = getAddress(state, env) ?? NO_COORDINATES;
  return {lat, lon};
};

const getLabels = (state: StateType, {flags}: SearchEnv): readonly string[] => {
  const chosen = getSelectedVerticalFilter(state)?.storeLabels ?? [];
  return [
    ...(flags.storesCategory ? [flags.storesCategory] : []),
    ...(flags.vertical === 'restaurant' ? ['readyFood'] : []),
    ...chosen.filter(label => label !== ESwitcherValue.All),
  ];
};

const getPickupStores = ({data}: StateType, env: SearchEnv) => {
  const isPickupStoresEnabled = env.flags.shippingMethod === 'pickup';
  const {isCartServiceEnabled} = data;
  const stores = getCartRetailerIdsMap({env, isCartServiceEnabled, isPickupStoresEnabled});
  return {pickupRetailerIds: [...stores.keys()], pickupStoreIds: [...stores.values()]};
};

/** Makes the paginator of the stores. `data.request` is the number of the request that it sends. */
export const makeStoresPaginator = (
  state: StateType,
  env: SearchEnv,
): Paginator<StoresWithProductsAnswer, FoundPages> => {
  const {currentQuery, sort, isSpellcheckDisabled, request} = state.data;
  return makePaginator({
    makeRequestEffect: pages => ({
      requestId: env.id,
      effect: publicHttpApi.get({
        path: Paths.MultiSearch.storesWithProducts({
          ...getCoordinates(state, env),
          q: currentQuery,
          page: pages?.meta.nextPage ?? 1,
          per_page: STORES_PER_PAGE,
          sort: sort === ESortKey.POPULARITY ? undefined : sort,
          shipping_method: env.flags.shippingMethod,
          disable_features: isSpellcheckDisabled ? 'spellcheck' : undefined,
          labels: getLabels(state, env),
          ...getPickupStores(state, env),
        }),
        schema: StoresWithProductsHttpSchema,
        requestId: env.id,
        extra: request,
        invoker: {moduleId: env.id, resultMsg: msgs.receiveStores.type},
      }),
    }),
    makeCancelEffect: () => publicHttpApi.abort(env.id),
    mergePage: appendStores,
    isEmpty: ({stores}) => stores.length === 0,
    isFull: ({meta}) => !meta.nextPage,
  });
};

/** Requests stores. Responses to earlier requests are ignored. */
export const handleStoresPaginatorUpdate = (
  state: StateType,
  env: SearchEnv,
  action: 'restart' | 'loadMore',
): Update<StateType> => {
  const requesting = updateStateValues(state, {request: state.data.request + 1});
  const [storesPaginator, effects] = makeStoresPaginator(requesting, env)[action](state.data.storesPaginator);
  return storesPaginator === state.data.storesPaginator
    ? next(state)
    : pair(updateStateValues(requesting, {storesPaginator, isNextPageFailed: false}), effects);
};

export const restartPaginator = (state: StateType, env: SearchEnv): Update<StateType> =>
  handleStoresPaginatorUpdate(
    updateStateValues(state, {seenProductCounts: {}, seenStoreIds: []}),
    env,
    'restart',
  );

/** Contains the instance, so that another open search doesn't cancel the request. */
export const getFiltersRequestId = ({id}: Pick<SearchEnv, 'id'>): string =>
  `${multisearchFiltersRequestID}/${id}`;
export const multisearchFiltersRequestID = 'multisearchFiltersRequestID';

/** Requests the kinds of stores that have results for the query. */
export const handleRequestMultisearchFilters = (
  env: SearchEnv,
  state: StateType,
): Update<VerticalFiltersState> => {
  const {verticalFiltersState, currentQuery: q} = state.data;
  if (verticalFiltersState.type === 'Disabled') return next(verticalFiltersState);
  if (q === '') return next({type: 'Init'});
  const requestId = getFiltersRequestId(env);
  return pair({type: 'Loading', data: {verticalFilters: getVerticalFilters(state)}}, [
    publicHttpApi.abort(requestId),
    publicHttpApi.get({
      path: Paths.MultiSearch.verticalFilters({...getCoordinates(state, env), q}),
      schema: VerticalLabelsHttpSchema,
      requestId,
      invoker: {moduleId: env.id, resultMsg: msgs.receiveFilters.type},
    }),
  ]);
};

export const disposeInstance = (instanceModuleId: string | null | undefined): Effects =>
  instanceModuleId ? makeDisposeEffect({instanceModuleId}) : none();

/** Starts new ads for each query, because they depend on it. */
export const adsUpdater = (state: StateType, env: Pick<SearchEnv, 'id'>): Update<StateType> => {
  const {currentQuery: searchQuery, ads} = state.data;
  if (!searchQuery.trim()) return next(state);
  const [withBanners, track] = publicFeatureFlagsApi.getFeatureState(
    FeatureFlags.ADS_WITH_BANNERS_MULTIRETAIL_SEARCH,
  );
  const placement = withBanners.enabled ? 'MULTIRETAIL_SEARCH_NEW' : 'MULTIRETAIL_SEARCH';
  const invoker = {moduleId: env.id, resultMsg: msgs.adsLoaded.type};
  return pair(updateStateValues(state, {ads: NO_ADS}), [
    track,
    // The ads are shown above the results.
    publicAdsModuleApi.spawnModule({placement, searchQuery, invoker}, msgs.adsSpawned.type, undefined),
    disposeInstance(ads.instanceID),
  ]);
};
