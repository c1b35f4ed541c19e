/*
 * Runs the list of pickup retailers: it requests them, follows changes of address, city and chosen
 * store, and turns presses into navigation or the selection of a store. Requests are built in
 * load, and their answer comes back as the message retailersLoaded, which fills the list or marks
 * it as failed. The start of a selection is reported once startLoading has come and the state is
 * Ready, in whichever order that happens, and the same step starts the ads. The shipping address
 * isn't kept in the state but read from the environment when needed.
 */
import type {Effects, Env, Update} from '@lmco/core-runtime';
import {makeDisposeEffect, makeUpdate, makeWhileAliveEffect, next, none, pair} from '@lmco/core-runtime';
import {isEqual} from '@lmco/core-utils';
import {publicAdsModuleApi} from '@lmco/fmodule-ads';
import {EPickupStoresScreensZERP2, getCurrentShippingMethod} from '@lmco/fmodule-modal-pickup-store-select';
import {PICKUP_MAP} from '@lmco/fmodule-pickup-map';
import {publicAnalyticsApi} from '@lmco/smodule-analytics';
import {getChosenStoreFromEnv, publicChosenStoreApi} from '@lmco/smodule-chosen-store';
import {getLastShippingAddress, makeWatchShipAddressEffect} from '@lmco/smodule-current-order';
import {FeatureFlags, publicFeatureFlagsApi} from '@lmco/smodule-feature-flags';
import {makeGlobalLoaderHideEffect, makeGlobalLoaderShowEffect} from '@lmco/smodule-global-loader';
import {Paths, publicHttpApi, readAnswer} from '@lmco/smodule-http';
import {makeNavigateEffect} from '@lmco/smodule-navigation';
import {
  getPickupArea,
  getSelectedPickupCity,
  PICKUP_CITY_SELECT_MODAL,
  publicApi as publicPickupCityApi,
} from '@lmco/smodule-pickup-city-select';
import {publicPickupStoreSelectApi} from '@lmco/smodule-pickup-store-select';
import {retailersEventsCreator} from './events';
import type {Flags} from './ids';
import type {Msg} from './messages';
import {msgs} from './messages';
import {NearestRetailersHttpSchema} from './server';
import type {CurrentStore, Data, State} from './state';
import {
  adsUpdater,
  currentStoreUpdater,
  failedUpdater,
  initialUpdater,
  loadedUpdater,
  updateData,
} from './state';

type RetailersEnv = Env<Flags>;

const PICKUP = 'pickup';

const events = retailersEventsCreator({
  analyticsClient: {
    trackEvent: (eventName, eventData) => publicAnalyticsApi.trackEvent({eventName, eventData}),
  },
});

const getCurrentStore = (env: RetailersEnv): CurrentStore | undefined => {
  const store = getChosenStoreFromEnv(env);
  // For delivery, the current store is only where the courier comes from.
  if (!store || getCurrentShippingMethod(env) !== PICKUP) return undefined;
  // This is a new object on each call, so callers must compare it by value, not by identity.
  return {
    storeId: store.serverId,
    retailerId: store.retailerId,
    address: store.location?.fullAddress ?? '',
  };
};

/** Returns the category that the list is filtered by, chosen by its opener or by the customer. */
const getLabelCode = ({flags, activeLabelCode}: Data): string | undefined => {
  // The customer's choice wins over the opener's. Removing it brings back the opener's filter, not
  // an unfiltered list.
  const code = activeLabelCode ?? flags.categoryFilter?.code ?? flags.categoryFilterCode;
  // The code 'pickup' stands for no category. OnlyPickupContent passes it, and its request then
  // has an undefined labelCode.
  return code === PICKUP ? undefined : code;
};

/**
 * Only isLoading changes while a request runs. The type and the old retailers stay, so a Ready
 * list remains Ready until the answer comes.
 */
const load = (state: State, env: RetailersEnv): Update<State> => {
  const {flags, selectedPickupCity} = state.data;
  const address = getLastShippingAddress(env);
  // Without an address, the list asks the customer to choose one.
  if (!address) return next(loadedUpdater(state, {retailers: [], isLoading: false}));
  // The request id is the module's own, so a newer request takes the place of an older one, and
  // init can abort it by the same id.
  return pair(
    updateData(state, {isLoading: true}),
    publicHttpApi.get({
      path: Paths.pickupRetailers.getNearestRetailers({
        withNearestStore: flags.withNearestStore ?? false,
        lat: address.lat,
        lon: address.lon,
        withLabels: flags.withLabels ?? false,
        shippingMethod: PICKUP,
        labelCode: getLabelCode(state.data),
        ...getPickupArea(selectedPickupCity.id),
      }),
      schema: NearestRetailersHttpSchema,
      isLowPriority: flags.isShelf ?? false,
      requestId: env.id,
      replacesPrevious: true,
      invoker: {moduleId: env.id, resultMsg: msgs.retailersLoaded.type},
    }),
  );
};

export const init = (env: RetailersEnv): Update<State> => {
  const [{enabled}, trackFlag] = publicFeatureFlagsApi.getFeatureState(FeatureFlags.PICKUP_MAP_INSTEAD_SHELF);
  const start = initialUpdater({
    flags: {...env.flags, isPickupMapInsteadShelfEnabled: enabled},
    selectedPickupCity: getSelectedPickupCity(env),
    selectedStoreInfo: getCurrentStore(env),
    isLoading: false,
    isSelecting: false,
    viewedCount: 0,
  });
  // With a known address this sets isLoading, so a startLoading that arrives before the answer
  // doesn't send a second request.
  const [state, effects] = load(start, env);
  // Each request or subscription wrapped in makeWhileAliveEffect is paired with the effect that
  // ends it. A new subscription here needs such a pair too, or it would outlive the list.
  return pair(state, [
    trackFlag,
    makeWhileAliveEffect(effects, publicHttpApi.abort(env.id)),
    makeWatchShipAddressEffect({resultMsg: msgs.addressChanged.type}),
    makeWhileAliveEffect(
      publicPickupCityApi.subscribe({
        moduleId: env.id,
        resultMsg: msgs.cityChanged.type,
        needsCurrentCity: true,
      }),
      publicPickupCityApi.unsubscribe(env.id),
    ),
    makeWhileAliveEffect(
      publicChosenStoreApi.subscribeToChosenStore({
        moduleId: env.id,
        resultMsg: msgs.chosenStoreChanged.type,
      }),
      publicChosenStoreApi.unsubscribeFromChosenStoreId(env.id),
    ),
  ]);
};

/**
 * The opener's parameters are spread first, so the list's own values win if a name occurs in both.
 */
const getListAnalytics = ({data}: State) => ({
  ...data.flags.analyticsParams,
  retailersCount: data.retailers.length,
  city: data.selectedPickupCity.name,
  filterName: getLabelCode(data),
});

/**
 * A stored id means that the ads already run, so later visits keep the same instance.
 */
const startAds = ({data}: State): Effects =>
  data.adsInstanceId
    ? none()
    : publicAdsModuleApi.spawnModule(
        {placement: 'BANNERS_MAIN', shippingMethodKind: PICKUP},
        msgs.adsSpawned.type,
        undefined,
      );

/**
 * The ads are a module instance of their own, started by this list, so the list has to dispose of
 * them too.
 */
export const onDispose = ({data: {adsInstanceId}}: State): Effects =>
  adsInstanceId ? makeDisposeEffect({instanceModuleId: adsInstanceId}) : none();

/** Reports the start of a selection once per visit, when there is something to choose from. */
const reportSelectionStarted = (state: State): Update<State> =>
  state.type === 'Ready' && state.data.shouldEmitSelectionStarted
    ? pair(updateData(state, {shouldEmitSelectionStarted: false}), [
        events.retailerSelectionStarted(getListAnalytics(state)),
        startAds(state),
      ])
    : next(state);

export const update = makeUpdate<State, Msg, RetailersEnv>({
  startLoading: (state, _, env) => {
    // The flag is set before the branch, so that it is already in the state when the answer
    // arrives. A Ready list reports at once; otherwise the flag waits for a successful load.
    const started = updateData(state, {shouldEmitSelectionStarted: true});
    return state.type === 'Initial' && !state.data.isLoading
      ? load(started, env)
      : reportSelectionStarted(started);
  },

  refreshData: (state, _, env) => load(state, env),

  retailersLoaded: (state, response) => {
    const answer = readAnswer(response);
    // The retailers and the report flag survive a failure, so a later successful answer can still
    // report the start.
    if (!answer.ok) return next(failedUpdater(updateData(state, {isLoading: false})));
    // An answer without labels keeps the previous ones, so the category chips don't vanish.
    const {retailers, labels = state.data.labels} = answer.success;
    return reportSelectionStarted(loadedUpdater(state, {retailers, labels, isLoading: false}));
  },

  categoryFilterPress: (state, {code}, env) => {
    // Pressing the active category again clears it: with 'a' active, a press on 'a' gives
    // undefined, and a press on 'b' gives 'b'.
    const activeLabelCode = code === state.data.activeLabelCode ? undefined : code;
    const [loading, effects] = load(updateData(state, {activeLabelCode}), env);
    return pair(loading, [events.storeFilterOpened({storeFilterName: activeLabelCode}), effects]);
  },

  retailerSelected: (state, {retailerId, name, storesCount, storeInfo}, env) => {
    const address = getLastShippingAddress(env);
    if (!address) return next(state);
    const {selectedPickupCity, flags, viewedCount} = state.data;
    // City ids are strings in the state, but the modal gets a number: '-1' becomes -1.
    return pair(state, [
      events.retailerSelected({
        ...flags.analyticsParams,
        retailerId,
        retailerName: name,
        storesCount,
        isCurrent: storeInfo.isCurrent,
        viewedCount,
      }),
      makeNavigateEffect({
        name: EPickupStoresScreensZERP2.PICKUP_STORES_MODAL,
        params: {
          retailerId,
          cityIdConst: Number(selectedPickupCity.id),
          shipAddress: address,
          analyticsParams: flags.analyticsParams ?? {},
        },
      }),
    ]);
  },

  selectStore: (state, {storeId}, env) => {
    const address = getLastShippingAddress(env);
    // isSelecting works as a lock: further presses are ignored until storeSelected arrives.
    if (!address || state.data.isSelecting) return next(state);
    const {flags} = state.data;
    // The loader is hidden by storeSelected, or on disposal if the list goes away first.
    return pair(updateData(state, {isSelecting: true}), [
      makeWhileAliveEffect(makeGlobalLoaderShowEffect(env.id), makeGlobalLoaderHideEffect(env.id)),
      publicPickupStoreSelectApi.selectPickupStore({
        storeId,
        shippingAddress: address,
        shippingMethod: PICKUP,
        needNavigateToDetails: true,
        analyticsParams: flags.analyticsParams,
        storeType: getLabelCode(state.data) ?? PICKUP,
        invoker: {moduleId: env.id, resultMsg: msgs.storeSelected.type},
      }),
    ]);
  },

  // The answer isn't examined: the lock opens and the loader hides whatever the outcome. The new
  // current store arrives separately, through chosenStoreChanged.
  storeSelected: (state, _, env) =>
    pair(updateData(state, {isSelecting: false}), makeGlobalLoaderHideEffect(env.id)),

  cityChangeStarted: state => pair(state, makeNavigateEffect({name: PICKUP_CITY_SELECT_MODAL})),

  // The new city is stored before load runs, because load takes the pickup area from the state.
  cityChanged: (state, selectedPickupCity, env) =>
    selectedPickupCity.id === state.data.selectedPickupCity.id
      ? next(state)
      : load(updateData(state, {selectedPickupCity}), env),

  addressChanged: (state, _, env) => load(state, env),

  // Ignore stores for delivery, so that the cards don't re-render.
  chosenStoreChanged: (state, _, env) => {
    // The store is read again instead of taken from the message, since it also depends on the
    // current shipping method.
    const store = getCurrentStore(env);
    return next(isEqual(store, state.data.selectedStoreInfo) ? state : currentStoreUpdater(state, store));
  },

  // adsUpdater rebuilds the items from the retailers, so the ads can't be inserted twice. If they
  // fail to start, the list stays as it is.
  adsSpawned: (state, answer) => next(answer.ok ? adsUpdater(state, answer.instanceId) : state),

  navigateToMap: (state, _, env) => {
    const shipAddress = getLastShippingAddress(env);
    if (!shipAddress) return next(state);
    const flags = {
      shipAddress,
      activeLabelCode: getLabelCode(state.data),
      storeType: PICKUP,
      needNavigateToDetails: true,
      analyticsParams: {...state.data.flags.analyticsParams, mapOpenedSource: 'pickup_retailers'},
    };
    return pair(state, makeNavigateEffect({name: PICKUP_MAP, params: {flags}}));
  },

  // Unlike the map, the search also opens without an address.
  multiRetailSearchPressed: (state, _, env) => {
    const params = {
      shipAddress: getLastShippingAddress(env),
      storeId: getCurrentStore(env)?.storeId,
      storesCategory: getLabelCode(state.data),
      shippingMethod: PICKUP,
    };
    return pair(state, makeNavigateEffect({name: 'MultiRetailSearch', params}));
  },

  retailersListViewableItemsChanged: (state, {viewableItems}) => {
    // Keeps the furthest position reached: from 4, seeing indexes 5 and 6 gives 7, and scrolling
    // back to the top leaves 7. An item without an index counts as 0 and changes nothing.
    const viewedCount = Math.max(
      state.data.viewedCount,
      ...viewableItems.map(({index}) => (index ?? -1) + 1),
    );
    return next(viewedCount === state.data.viewedCount ? state : updateData(state, {viewedCount}));
  },
});
