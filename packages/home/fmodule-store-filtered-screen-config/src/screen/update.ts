import {makeAddAppStateListenerEffect} from '@lmco/core-device';
import type {Effects, Env, SpawnAnswer, Update} from '@lmco/core-runtime';
import {makeDisposeEffect, makeUpdate, next, none, pair} from '@lmco/core-runtime';
import {publicAdsModuleApi} from '@lmco/fmodule-ads';
import {
  getListAddress,
  makeOpenAddressEffect,
  makeOpenSearchEffect,
  type StoreListFlags,
} from '@lmco/fmodule-store-filtered-screen';
import {getIsCartAvailable} from '@lmco/smodule-cart-bottom-sheet';
import {makeWatchShipAddressEffect} from '@lmco/smodule-current-order';
import {FeatureFlags, publicFeatureFlagsApi} from '@lmco/smodule-feature-flags';
import {isNetworkError, Paths, publicHttpApi, readAnswer} from '@lmco/smodule-http';
import {handleGoBack} from '@lmco/smodule-navigation';
import {publicApiNetInfo} from '@lmco/smodule-net-info';
import {selectShelvesFromEnv} from '@lmco/smodule-shelves';
import {mapStoreDto, trackStoreFilterOpened} from '@lmco/smodule-stores';
import {isEmptyError} from '@lmco/utils-paginator';
import {type ConfigSection, getFallbackConfig, isShippingMethodSwitch, SFSConfigHttpSchema} from '../config';
import {jobCarousel, quickFilters, retailerList, shippingMethodSwitch} from '../ids';
import {
  publicSFSQuickFiltersSwitchApi,
  publicSFSRetailerListApi,
  publicSFSShippingMethodSwitchApi,
  publicSFSSJobCarouselApi,
} from '../sections/api';
import type {RetailerListItem} from '../sections/retailer-list/server';
import type {Msg} from './messages';
import {msgs} from './messages';
import {refreshDependedSubModule} from './refresh';
import {
  findInstance,
  getDefaultMethod,
  getShippingMethod,
  makeLoadingState,
  type State,
  updateData,
} from './state';

type ScreenEnv = Env<StoreListFlags>;

const loadConfig = ({storeType}: State['data'], {id}: ScreenEnv): Effects =>
  publicHttpApi.get({
    path: Paths.storeFilteredScreenConfig.config(storeType),
    schema: SFSConfigHttpSchema,
    requestId: id,
    invoker: {moduleId: id, resultMsg: msgs.recieveConfig.type},
  });

/** Title of the category's label, or otherwise of its shelf. */
const getTitle = (env: ScreenEnv): string => {
  const shelves = selectShelvesFromEnv(env);
  const findTitleIn = (known: readonly {readonly code: string; readonly title: string}[] = []) =>
    known.find(({code}) => code === env.flags.storeType)?.title;
  return findTitleIn(shelves?.storeLabels) || (findTitleIn(shelves?.shelves) ?? '');
};

export const init = (env: ScreenEnv): Update<State> => {
  const {storeType, analyticsParams} = env.flags;
  const [flags, trackFlags] = publicFeatureFlagsApi.getMultipleFeatureStates({
    search: FeatureFlags.RETAILER_LIST_NEW_NAVIGATION_SEARCH,
    rating: FeatureFlags.PROJ_7210_RETAILER_RATING,
  });
  const state = makeLoadingState(
    getListAddress(env),
    storeType,
    getTitle(env),
    flags.search.enabled,
    flags.rating.enabled,
    analyticsParams.source,
  );
  return pair(state, [
    trackFlags,
    loadConfig(state.data, env),
    makeWatchShipAddressEffect({resultMsg: msgs.addressChanged.type}),
    makeAddAppStateListenerEffect({type: 'change', resultMsg: msgs.appStateChanged.type}),
    publicApiNetInfo.subscribe(env.id, msgs.internetChanged.type),
  ]);
};

const disposeSections = ({data}: State): Effects =>
  data.sections.flatMap(({instId}) =>
    instId === undefined ? [] : [makeDisposeEffect({instanceModuleId: instId})],
  );

export const onDispose = (state: State, {id}: ScreenEnv): Effects => [
  publicHttpApi.abort(id),
  disposeSections(state),
];

const spawnSection = (section: ConfigSection, state: State, {id, platform}: ScreenEnv): Effects => {
  const {address, storeType, source} = state.data;
  const flags = {
    labelCode: storeType,
    point: {lat: address.lat, lon: address.lon},
    baseUrl: section.url,
    shippingMethod: getShippingMethod(state),
    onChangeInvoker: {moduleId: id, msg: msgs.subModuleGotUpdated.type},
  };
  const resultMsg = msgs.subModuleSpawned.type;
  switch (section.type) {
    case 'ShippingMethodSwitch':
      return publicSFSShippingMethodSwitchApi.spawnModule(
        {...flags, defaultShippingMethod: getDefaultMethod([section])},
        resultMsg,
        section.id,
      );
    case 'JobCarousel':
      return publicSFSSJobCarouselApi.spawnModule(flags, resultMsg, section.id);
    case 'QuickFilters':
      return publicSFSQuickFiltersSwitchApi.spawnModule(flags, resultMsg, section.id);
    case 'RetailerListV2':
      return publicSFSRetailerListApi.spawnModule(
        {...flags, shippingAddress: address, analyticsParams: {source}},
        resultMsg,
        section.id,
      );
    case 'AdsBannerCarousel': {
      const {placementIdAndroid, placementIdIos} = section.params;
      const placement = platform === 'ios' ? placementIdIos : placementIdAndroid;
      return publicAdsModuleApi.spawnModule(
        {placement: {placementId: placement}},
        msgs.adsModuleSpawned.type,
        section.id,
      );
    }
  }
};

/** Starts all sections for the current address, with nothing selected. */
const startSections = (state: State, sections: readonly ConfigSection[], env: ScreenEnv): Update<State> => {
  const method =
    env.flags.deliveryFilter === 'pickup'
      ? 'pickup'
      : sections.find(isShippingMethodSwitch)?.params?.defaultShippingMethod;
  const startedState: State = {
    type: 'READY',
    data: {
      ...state.data,
      sections,
      choosenParametrs: method ? {ShippingMethodSwitch: method} : {},
      isChanged: false,
    },
  };
  return pair(startedState, [
    disposeSections(state),
    sections.map(section => spawnSection(section, startedState, env)),
  ]);
};

const setSectionInstance = (state: State, sectionId: string, instId: string): State =>
  updateData(state, {
    sections: state.data.sections.map(section => (section.id === sectionId ? {...section, instId} : section)),
  });

/** Reloads the filters that have failed to load. */
const retryFailedFilters = (state: State, env: ScreenEnv): Effects => {
  const [methods, jobs, filters] = (['ShippingMethodSwitch', 'JobCarousel', 'QuickFilters'] as const).map(
    type => findInstance(state, type),
  );
  const reload = (type: ConfigSection['type']) => refreshDependedSubModule(state, {type}, env.id, type);
  return [
    methods && shippingMethodSwitch.read(env, methods)?.hasFailed
      ? publicSFSShippingMethodSwitchApi.reload(methods)
      : none(),
    jobs && jobCarousel.read(env, jobs)?.hasFailed ? reload('JobCarousel') : none(),
    filters && quickFilters.read(env, filters)?.hasFailed ? reload('QuickFilters') : none(),
  ];
};

/** Repeats only the requests that have failed. */
const retryFailedRequests = (state: State, env: ScreenEnv): Update<State> => {
  if (state.type === 'FAILED') return pair({...state, type: 'LOADING'}, loadConfig(state.data, env));
  const listId = findInstance(state, 'RetailerListV2');
  const list = listId === undefined ? undefined : retailerList.read(env, listId)?.retailerList;
  return pair(state, [
    retryFailedFilters(state, env),
    list && isEmptyError(list)
      ? publicSFSRetailerListApi.restart(listId)
      : publicSFSRetailerListApi.retryNextPage(listId),
  ]);
};

const addSectionInstance = (state: State, answer: SpawnAnswer<string>, env: ScreenEnv): Update<State> => {
  const section = state.data.sections.find(({id}) => id === answer.extra);
  if (!answer.ok) return next(section?.type === 'RetailerListV2' ? {...state, type: 'FAILED'} : state);
  // If the address changes while a section is starting, it starts twice. The later instance is kept.
  const outdated = section ? section.instId : answer.instanceId;
  const running = setSectionInstance(state, answer.extra, answer.instanceId);
  return pair(running, [
    outdated === undefined ? none() : makeDisposeEffect({instanceModuleId: outdated}),
    section && state.data.isChanged
      ? refreshDependedSubModule(running, section, env.id, section.type)
      : none(),
  ]);
};

/** A change of the address or of a filter doesn't count as opening the screen again. */
const trackListOpened = (state: State, items: readonly RetailerListItem[]): Update<State> =>
  state.data.isOpeningReported
    ? next(state)
    : pair(
        updateData(state, {isOpeningReported: true}),
        trackStoreFilterOpened({
          source: state.data.source,
          storeCategory: state.data.storeType,
          stores: items.map(({data}) => mapStoreDto(data)),
          isCartAvailable: getIsCartAvailable(),
          productCentricityFlag: false,
        }),
      );

const sendToList = (state: State, makeEffects: (listId: string | undefined) => Effects): Update<State> =>
  pair(state, makeEffects(findInstance(state, 'RetailerListV2')));

export const update = makeUpdate<State, Msg, ScreenEnv>({
  recieveConfig: (state, received, env) => {
    const answer = readAnswer(received);
    if (!answer.ok && isNetworkError(answer.error))
      return next({...updateData(state, {error: answer.error}), type: 'FAILED'});
    const {storeType} = state.data;
    const {sections} = answer.ok ? answer.success : getFallbackConfig(storeType);
    return startSections(state, sections, env);
  },

  reloadOnError: (state, _, env) => retryFailedRequests(state, env),

  resetAllFilters: state =>
    pair(state, [
      publicSFSShippingMethodSwitchApi.resetFilter(findInstance(state, 'ShippingMethodSwitch')),
      publicSFSQuickFiltersSwitchApi.resetFilters(findInstance(state, 'QuickFilters')),
      publicSFSSJobCarouselApi.resetJobs(findInstance(state, 'JobCarousel')),
    ]),

  goBack: handleGoBack,

  navigateToMultiRetailerSearch: state =>
    pair(
      state,
      makeOpenSearchEffect({
        storeType: state.data.storeType,
        shippingAddress: state.data.address,
        shippingMethod: getShippingMethod(state),
      }),
    ),

  changeAddressPressed: (state, _, env) =>
    pair(
      state,
      makeOpenAddressEffect(env, {storeType: state.data.storeType, shippingAddress: state.data.address}),
    ),

  subModuleSpawned: addSectionInstance,

  subModuleGotUpdated: (state, {type, value}, env) => {
    const updatedState = updateData(state, {
      choosenParametrs: {...state.data.choosenParametrs, [type]: value},
      isChanged: state.data.isChanged || type !== 'RetailerListV2',
    });
    const [reported, effects] =
      type === 'RetailerListV2' ? trackListOpened(updatedState, value) : next(updatedState);
    return pair(reported, [effects, refreshDependedSubModule(reported, {type}, env.id)]);
  },

  clearRetailerListAddedItems: state => {
    const {RetailerListV2: _, ...choosenParametrs} = state.data.choosenParametrs;
    return next(updateData(state, {choosenParametrs}));
  },

  loadMoreRetailerList: state => sendToList(state, publicSFSRetailerListApi.loadMore),
  handleRefreshRetailerList: (state, _, env) =>
    pair(state, [
      retryFailedFilters(state, env),
      publicSFSRetailerListApi.refresh(findInstance(state, 'RetailerListV2')),
    ]),
  renewRetailerList: state => sendToList(state, publicSFSRetailerListApi.renew),
  trackShopRenderedMsg: (state, {store, index}) =>
    sendToList(state, id => publicSFSRetailerListApi.trackShopRender(store, index, id)),
  selectStoreWithAdultCheck: (state, store) =>
    sendToList(state, id => publicSFSRetailerListApi.selectStoreWithAdultCheck(store, id)),

  adsModuleSpawned: addSectionInstance,
  adsModuleVisibilityChanged: (state, isOnScreen) => {
    const banner = findInstance(state, 'AdsBannerCarousel');
    return pair(
      state,
      banner === undefined ? none() : publicAdsModuleApi.setIsAdsComponentOnScreen(banner, isOnScreen),
    );
  },

  addressChanged: (state, address, env) => {
    if (!address) return next(state);
    const withAddress = updateData(state, {address});
    // Until the configuration has loaded, only the address is stored. The sections will start with it.
    return state.type === 'READY'
      ? startSections(withAddress, removeInstances(state), env)
      : next(withAddress);
  },

  appStateChanged: (state, {next: appState}, env) =>
    appState === 'active' ? retryFailedRequests(state, env) : next(state),
  internetChanged: (state, {isInternetReachable}, env) =>
    isInternetReachable ? retryFailedRequests(state, env) : next(state),
});

const removeInstances = ({data}: State): readonly ConfigSection[] =>
  data.sections.map(({instId: _, ...section}) => section as ConfigSection);
