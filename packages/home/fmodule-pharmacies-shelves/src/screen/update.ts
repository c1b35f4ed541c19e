import type {Effects, Env, Update} from '@lmco/core-runtime';
import {makeDisposeEffect, makeUpdate, next, none, pair} from '@lmco/core-runtime';
import {isEqual, type ShipAddress} from '@lmco/core-utils';
import {publicAdsModuleApi} from '@lmco/fmodule-ads';
import {PICKUP_MAP} from '@lmco/fmodule-pickup-map';
import {makeOpenSearchEffect, makeSelectStoreEffect} from '@lmco/fmodule-store-filtered-screen';
import {getIsCartAvailable} from '@lmco/smodule-cart-bottom-sheet';
import {getLastShippingAddress, makeWatchShipAddressEffect} from '@lmco/smodule-current-order';
import {FeatureFlags, publicFeatureFlagsApi} from '@lmco/smodule-feature-flags';
import {readAnswer} from '@lmco/smodule-http';
import {handleGoBack, makeNavigateEffect} from '@lmco/smodule-navigation';
import {publicApiNetInfo} from '@lmco/smodule-net-info';
import {convertDtoToProduct} from '@lmco/smodule-products';
import {publicShelvesApi, selectShelvesFromEnv} from '@lmco/smodule-shelves';
import {mapStoreDto, publicStoresApi, type Store, trackStoreFilterOpened} from '@lmco/smodule-stores';
import {PHARMACY_STORE_CODE} from '../codes';
import type {PharmaciesFlags} from './ids';
import type {Msg} from './messages';
import {msgs} from './messages';
import {
  abortAll,
  makeFiltersRequestEffect,
  makeGoodsRequestEffect,
  makeRatingsRequestEffect,
  makeV2StoresRequestEffect,
} from './requests';
import {ALL, type State, updateData} from './state';

type ScreenEnv = Env<PharmaciesFlags>;

const PICKUP = 'pickup';
const NO_ADDRESS: ShipAddress = {city: '', street: '', building: '', lat: 0, lon: 0};

/** Reads from the main screen's state what it shows about pharmacies. */
const selectAvailableDataFormShelvesState = (env: Pick<Env, 'state'>) => {
  const page = selectShelvesFromEnv(env);
  const labelsAndShelves = [...(page?.storeLabels ?? []), ...(page?.shelves ?? [])];
  const title = labelsAndShelves.find(({code}) => code === PHARMACY_STORE_CODE)?.title ?? '';
  return {title, availableTabs: title ? (page?.availableTabs ?? []) : null};
};

const loadStores = (state: State, env: ScreenEnv): Update<State> =>
  pair({...updateData(state, {isRefreshing: false}), type: 'Loading'}, makeV2StoresRequestEffect(state, env));

const loadFilters = (state: State, env: ScreenEnv): Effects =>
  state.data.isLegacyMode ? none() : makeFiltersRequestEffect(state, env);

const loadAll = (state: State, env: ScreenEnv): Update<State> => {
  const started = updateData(state, {
    areQuickFiltersLoading: !state.data.isLegacyMode,
    productsShelves: undefined,
  });
  const [loading, stores] = loadStores(started, env);
  return pair(loading, [loadFilters(started, env), stores, makeGoodsRequestEffect(started, env)]);
};

export const init = (env: ScreenEnv): Update<State> => {
  const {shippingAddress, analyticsParams, deliveryFilter} = env.flags;
  const [areFiltersEnabled, trackFilters] = publicFeatureFlagsApi.getIsFeatureFlagEnabled(
    FeatureFlags.VERTICALS_PHARMACY_LIST_QUICK_FILTERS,
  );
  const [{enabled: isRetailerRatingEnabled}, trackRating] = publicFeatureFlagsApi.getFeatureState(
    FeatureFlags.PROJ_7210_RETAILER_RATING,
  );
  const {title, availableTabs} = selectAvailableDataFormShelvesState(env);
  const address = shippingAddress ?? getLastShippingAddress(env) ?? NO_ADDRESS;
  const [state, effects] = loadAll(
    {
      type: 'Loading',
      data: {
        shippingAddress: address,
        source: analyticsParams.source,
        screenTitle: title,
        stores: [],
        isRefreshing: false,
        isLegacyMode: !areFiltersEnabled,
        areQuickFiltersLoading: areFiltersEnabled,
        quickFilters: [],
        filterState: {},
        selectedFilterByDeliveryType: deliveryFilter === PICKUP ? PICKUP : ALL,
        selectedPharmacyId: null,
        isRetailerRatingEnabled,
        storesRating: [],
        instanceIDAdsBanners: null,
        analyticParams: {availableTabs, renderedPharmaciesIds: []},
      },
    },
    env,
  );
  return pair(state, [
    effects,
    trackFilters,
    trackRating,
    publicAdsModuleApi.spawnModule({placement: 'BANNERS_MAIN'}, msgs.ADS_BANNERS_SPAWNED.type, undefined),
    title ? none() : publicShelvesApi.spawnModule({shippingAddress: address}, msgs.SHELVES_SPAWNED.type),
    makeWatchShipAddressEffect({resultMsg: msgs.ADDRESS_CHANGED.type}),
    publicApiNetInfo.subscribe(env.id, msgs.INTERNET_CHANGED.type),
  ]);
};

export const onDispose = ({data: {instanceIDAdsBanners: adsId}}: State, env: ScreenEnv): Effects => [
  abortAll(env),
  adsId ? makeDisposeEffect({instanceModuleId: adsId}) : none(),
];

const findPharmacy = ({data}: State, id: number): Store | undefined =>
  data.stores.find(({serverId}) => serverId === id);

const retryAfterFailure = (state: State, env: ScreenEnv): Update<State> =>
  state.type === 'Failed' ? loadAll(state, env) : next(state);

export const update = makeUpdate<State, Msg, ScreenEnv>({
  GO_BACK_PRESSED: handleGoBack,

  NAVIGATE_TO_MULTIRETAILER_SEARCH_PRESSED: state => {
    const {shippingAddress, selectedFilterByDeliveryType: type} = state.data;
    const shippingMethod = type === PICKUP ? PICKUP : 'courier';
    return pair(
      state,
      makeOpenSearchEffect({storeType: PHARMACY_STORE_CODE, shippingAddress, shippingMethod}),
    );
  },

  ON_RELOAD_PRESSED: (state, _, env) => loadAll(state, env),
  /** The current list stays visible until the new one arrives. */
  ON_REFRESH: (state, _, env) =>
    state.type === 'Ready'
      ? pair(updateData(state, {isRefreshing: true}), [
          makeV2StoresRequestEffect(state, env),
          makeGoodsRequestEffect(state, env),
        ])
      : next(state),

  RECEIVE_STORES: (state, response, env) => {
    const answer = readAnswer(response);
    if (!answer.ok)
      return next(
        state.data.isRefreshing
          ? updateData(state, {isRefreshing: false})
          : {...updateData(state, {stores: []}), type: 'Failed'},
      );
    const isFirst = state.data.analyticParams.renderedPharmaciesIds.length === 0 && !state.data.isRefreshing;
    const stores = answer.success.stores.map(mapStoreDto);
    const {storesRating, isRetailerRatingEnabled, source} = state.data;
    const unratedStoreIds = stores
      .map(({serverId}) => serverId)
      .filter(id => !storesRating.some(({storeId}) => storeId === id));
    return pair({...updateData(state, {stores, isRefreshing: false}), type: 'Ready'}, [
      isRetailerRatingEnabled && unratedStoreIds.length > 0
        ? makeRatingsRequestEffect(unratedStoreIds, env)
        : none(),
      isFirst
        ? trackStoreFilterOpened({
            source,
            storeCategory: PHARMACY_STORE_CODE,
            stores,
            isCartAvailable: getIsCartAvailable(),
          })
        : none(),
    ]);
  },

  // If one of these requests fails, the list is shown without shelves, ratings or filters.
  RECEIVE_GOODS: (state, response, env) => {
    const answer = readAnswer(response);
    if (!answer.ok) return next(updateData(state, {productsShelves: state.data.productsShelves ?? []}));
    const productsShelves = answer.success.shelves.map(shelf => ({
      ...shelf,
      products: shelf.products.map(dto => convertDtoToProduct(dto)),
    }));
    // With a new load time, the shelves would scroll back to their first products.
    return next(
      isEqual(productsShelves, state.data.productsShelves)
        ? state
        : updateData(state, {productsShelves, shelvesLoadTime: env.currentTime}),
    );
  },
  RECEIVE_RATING: (state, response) => {
    const answer = readAnswer(response);
    return next(
      answer.ok
        ? updateData(state, {storesRating: [...state.data.storesRating, ...answer.success.data]})
        : state,
    );
  },
  RECEIVE_FILTERS: (state, response) => {
    const answer = readAnswer(response);
    const quickFilters = answer.ok ? (answer.success.data.quickFilters ?? []) : [];
    return next(updateData(state, {quickFilters, areQuickFiltersLoading: false}));
  },

  SELECT_PHARMACY_PRESSED: (state, {id}, env) => {
    if (state.data.selectedPharmacyId !== null) return next(state);
    const {shippingAddress, source, selectedFilterByDeliveryType} = state.data;
    const store = findPharmacy(state, id);
    const isPickup = selectedFilterByDeliveryType === PICKUP || store?.defaultShippingMethod === PICKUP;
    return pair(
      updateData(state, {selectedPharmacyId: id}),
      makeSelectStoreEffect(
        {storeId: id, store, shippingAddress, shippingMethod: isPickup ? PICKUP : 'courier', source},
        {moduleId: env.id, resultMsg: msgs.PHARMACY_SELECTED.type},
      ),
    );
  },
  // The module that selects stores has already shown any error.
  PHARMACY_SELECTED: state => next(updateData(state, {selectedPharmacyId: null})),

  SELECT_FILTER_BY_DELIVERY_TYPE_PRESSED: (state, {selectedFilterByDeliveryType}, env) =>
    selectedFilterByDeliveryType === state.data.selectedFilterByDeliveryType
      ? next(state)
      : loadStores(updateData(state, {selectedFilterByDeliveryType}), env),

  CHANGE_FILTER_STATE: (state, {filter, value, enabling}, env) => {
    const {[filter]: _, ...others} = state.data.filterState;
    return loadStores(
      updateData(state, {filterState: enabling ? {...others, [filter]: value} : others}),
      env,
    );
  },

  RESET_FILTERS: (state, _, env) =>
    loadStores(updateData(state, {filterState: {}, selectedFilterByDeliveryType: ALL}), env),

  VIEWABLE_ITEMS_CHANGED: (state, {id, index}) => {
    const {analyticParams, screenTitle} = state.data;
    const shop = findPharmacy(state, id);
    if (!shop || analyticParams.renderedPharmaciesIds.includes(id)) return next(state);
    const renderedPharmaciesIds = [...analyticParams.renderedPharmaciesIds, id];
    return pair(
      updateData(state, {analyticParams: {...analyticParams, renderedPharmaciesIds}}),
      publicStoresApi.trackShopRendered({
        shop,
        source: 'stores_list',
        shelf: {shelfCategory: PHARMACY_STORE_CODE, title: screenTitle},
        position: index,
      }),
    );
  },

  ON_MAP_PRESSED: state =>
    pair(
      state,
      makeNavigateEffect({
        name: PICKUP_MAP,
        params: {
          flags: {
            shipAddress: state.data.shippingAddress,
            activeLabelCode: PHARMACY_STORE_CODE,
            storeType: PHARMACY_STORE_CODE,
            needNavigateToDetails: true,
            analyticsParams: {source: state.data.source, mapOpenedSource: 'pharmacies'},
          },
        },
      }),
    ),

  ADS_BANNERS_SPAWNED: (state, answer) =>
    next(answer.ok ? updateData(state, {instanceIDAdsBanners: answer.instanceId}) : state),
  ADS_BANNERS_SHOWED: (state, {isOnScreen}) => {
    const {instanceIDAdsBanners: id} = state.data;
    return pair(state, id ? publicAdsModuleApi.setIsAdsComponentOnScreen(id, isOnScreen) : none());
  },
  SHELVES_SPAWNED: (state, _, env) =>
    next(updateData(state, {screenTitle: selectAvailableDataFormShelvesState(env).title})),

  ADDRESS_CHANGED: (state, shippingAddress, env) =>
    shippingAddress ? loadAll(updateData(state, {shippingAddress}), env) : next(state),
  INTERNET_CHANGED: (state, {isInternetReachable}, env) =>
    isInternetReachable ? retryAfterFailure(state, env) : next(state),
});
