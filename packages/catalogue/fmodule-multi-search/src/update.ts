import type {Effects, Update} from '@lmco/core-runtime';
import {
  asModuleId,
  makeCancelDispatch,
  makeDelayedDispatchEffect,
  makeUpdate,
  next,
  none,
  pair,
} from '@lmco/core-runtime';
import type {ShipAddress} from '@lmco/core-utils';
import {getSuggestPlacement, makeGoodsSeenEffect} from '@lmco/fmodule-ads';
import {
  getBlockSuggestions,
  publicSearchSuggestionsApi,
  recentSearches,
  type SearchBlock,
  searchEventCreator,
  searchEventsCreator,
} from '@lmco/fmodule-search-suggestions';
import {getIsAgeConfirmed, publicAdultApi} from '@lmco/smodule-adult';
import {EProductSource, publicAnalyticsApi} from '@lmco/smodule-analytics';
import {badges, publicApi as publicBadgesApi} from '@lmco/smodule-badges';
import {makeWatchShipAddressEffect} from '@lmco/smodule-current-order';
import {makeGlobalLoaderHideEffect} from '@lmco/smodule-global-loader';
import {extraOf, publicHttpApi, readAnswer} from '@lmco/smodule-http';
import {
  makeGoBackEffect,
  makeNavigateEffect,
  makeReplaceEffect,
  storeScreenName,
} from '@lmco/smodule-navigation';
import {publicApiNetInfo} from '@lmco/smodule-net-info';
import {ESortKey} from '@lmco/smodule-product-facets';
import {publicProductOperationApi} from '@lmco/smodule-product-operations';
import {envPicker} from '@lmco/smodule-shelves';
import {getStoresAt, publicStoresApi} from '@lmco/smodule-stores';
import {isEmptyError, isFetchingMore, PaginationType} from '@lmco/utils-paginator';
import {
  getProductRenderedAnalyticsParams,
  getSearchResultsAnalyticsParams,
  getSearchResultsViewedAnalytics,
  getSearchShelvesLoadedAnalyticsParams,
} from './analytics';
import {getCartServiceIsEnabledFlag} from './cart';
import {EMultiRetailSearchScreens, MODAL_SORT_MULTI_RETAIL} from './ids';
import type {Msg, PressedSuggestion} from './messages';
import {msgs} from './messages';
import type {SearchEnv} from './requests';
import {
  adsUpdater,
  disposeInstance,
  getAddress,
  getFiltersRequestId,
  handleRequestMultisearchFilters,
  handleStoresPaginatorUpdate,
  makeStoresPaginator,
  restartPaginator,
} from './requests';
import type {FoundStore, StateType} from './state';
import {
  getFoundPages,
  getFoundStores,
  getShownQuery,
  getSuggestionsId,
  getVerticalFilters,
  NO_ADS,
  updateStateValues,
} from './state';
import {checkAge, findStore, handleChangeToDelivery, openSearchInStore, openStore} from './stores';

const trackEvent = (eventName: string, eventData: Readonly<Record<string, unknown>>): Effects =>
  publicAnalyticsApi.trackEvent({eventName, eventData});

const events = {
  ...searchEventCreator({analyticsClient: {trackEvent}}),
  ...searchEventsCreator(trackEvent),
};

/** Suggestions are requested after a pause in typing, not for each letter. */
const TYPING_DEBOUNCE_MS = 150;

/** Requests the stores, filters and ads for the query. */
const load = (state: StateType, env: SearchEnv): Update<StateType> => {
  const [verticalFiltersState, requestFilters] = handleRequestMultisearchFilters(env, state);
  const [searchState, requestStores] = restartPaginator(
    updateStateValues(state, {verticalFiltersState}),
    env,
  );
  const [shown, requestAds] = adsUpdater(searchState, env);
  return pair(shown, [requestStores, requestFilters, requestAds]);
};

const search = (state: StateType, text: string, env: SearchEnv): Update<StateType> => {
  const currentQuery = text.trim();
  if (!currentQuery) return next(state);
  const suggestionsId = getSuggestionsId(state);
  const searchState = updateStateValues(state, {
    currentQuery,
    areResultsVisible: true,
    isPromptEmpty: false,
    isSpellcheckDisabled: false,
    appliedSuggest: undefined,
  });
  const [loading, effects] = load(searchState, env);
  return pair(loading, [
    makeCancelDispatch(env.id),
    effects,
    suggestionsId ? publicSearchSuggestionsApi.addToRecentSearches(currentQuery, suggestionsId) : none(),
  ]);
};

/** Returns the nearest store of the searched kind. The popular queries are requested for it. */
const findNearestStore = (env: SearchEnv, address: ShipAddress | undefined): number | undefined => {
  const {storesCategory, vertical = storesCategory === 'readyFood' ? 'restaurant' : 'grocery'} = env.flags;
  const label = envPicker.getShelvesLabels(env)?.find(({code}) => code === storesCategory);
  const stores = getStoresAt(env, address);
  const found = label
    ? stores.find(({labelUuids}) => labelUuids?.includes(label.uuid))
    : stores.find(store => store.vertical === vertical);
  return (found ?? stores[0])?.serverId;
};

const requestPopularQueries = (state: StateType, env: SearchEnv): Update<StateType> => {
  const suggestionsId = getSuggestionsId(state);
  const storeId = findNearestStore(env, getAddress(state, env));
  return state.data.arePopularQueriesPending && suggestionsId && storeId
    ? pair(
        updateStateValues(state, {arePopularQueriesPending: false}),
        publicSearchSuggestionsApi.loadPopular(storeId, suggestionsId),
      )
    : next(state);
};

export const init = (env: SearchEnv): Update<StateType> => {
  const {flags} = env;
  const isCartServiceEnabled = getCartServiceIsEnabledFlag();
  const initialState: StateType = {
    type: 'Init',
    data: {
      currentQuery: '',
      storesPaginator: {type: PaginationType.EMPTY},
      request: 0,
      // A search in only one kind of stores needs no filter for kinds of stores.
      verticalFiltersState: {
        type: flags.storesCategory || flags.vertical === 'restaurant' ? 'Disabled' : 'Init',
      },
      sort: ESortKey.POPULARITY,
      isSpellcheckDisabled: false,
      areResultsVisible: false,
      isPromptEmpty: true,
      seenProductCounts: {},
      seenStoreIds: [],
      ads: NO_ADS,
      isCartServiceEnabled,
      arePopularQueriesPending: false,
      isAgeConfirmed: getIsAgeConfirmed(env),
      productBadges: {},
    },
  };
  const address = getAddress(initialState, env);
  const [state, effects] = search(initialState, flags.initialSearch ?? '', env);
  const sidForSuggestion =
    (flags.storesCategory ? undefined : flags.storeId) ?? findNearestStore(env, address);
  const arePopularQueriesPending = sidForSuggestion === undefined && address !== undefined;
  const [placement, tracked] = getSuggestPlacement({
    vertical: flags.vertical ?? (flags.storesCategory === 'pharmacy' ? 'pharm' : undefined),
    isMultiRetailSearch: true,
  });
  return pair(updateStateValues(state, {arePopularQueriesPending}), [
    tracked,
    arePopularQueriesPending
      ? publicStoresApi.refetchStoresIfRequired({
          address,
          instanceId: env.id,
          resultMsg: msgs.storesLoaded.type,
        })
      : none(),
    publicSearchSuggestionsApi.spawnModule(
      {
        label: flags.storesCategory,
        lat: address?.lat,
        lon: address?.lon,
        sidForSuggestion,
        adsShelfFlags: placement ? {placement} : undefined,
      },
      msgs.suggestionsSpawned.type,
    ),
    badges.start({flags: {productSku: []}, resultMsg: msgs.badgesSpawned.type}),
    publicApiNetInfo.subscribe(env.id, msgs.internetStatusChanged.type),
    publicAdultApi.addSubscriber(msgs.adultStateChanged.type, env.id),
    makeWatchShipAddressEffect({resultMsg: msgs.addressChanged.type}),
    events.searchStarted({source: EProductSource.SearchMultiretail, sourceIdentifier: {query: ''}}),
    effects,
  ]);
};

export const onDispose = (state: StateType, env: SearchEnv): Effects => [
  makeGlobalLoaderHideEffect(env.id),
  publicHttpApi.abort(env.id),
  publicHttpApi.abort(getFiltersRequestId(env)),
  makeCancelDispatch(env.id),
  disposeInstance(getSuggestionsId(state)),
  disposeInstance(state.data.ads.instanceID),
  disposeInstance(state.data.badgesInstanceID),
  publicAdultApi.removeSubscriber(env.id),
];

/** Requests completions of the text after a pause in typing. */
const requestSuggestions = (state: StateType, text: string, env: SearchEnv): Effects => {
  const suggestionsId = getSuggestionsId(state);
  if (!suggestionsId) return none();
  const {msg, id} = publicSearchSuggestionsApi.loadSuggestions(text, suggestionsId).data;
  const delay = {timeMs: text.trim() ? TYPING_DEBOUNCE_MS : 0, id: env.id};
  return [makeCancelDispatch(env.id), makeDelayedDispatchEffect(msg, asModuleId(id), delay)];
};

/** Returns from the results to suggestions for the text in the field. */
const showSuggestions = (state: StateType, text: string, env: SearchEnv): Update<StateType> => {
  const isPromptEmpty = text.trim() === '';
  const {data} = state;
  const isShown = !data.areResultsVisible && data.isPromptEmpty === isPromptEmpty;
  const shown = isShown ? state : updateStateValues(state, {areResultsVisible: false, isPromptEmpty});
  return pair(shown, requestSuggestions(state, text, env));
};

const searchSuggested = (
  state: StateType,
  suggestion: PressedSuggestion & {readonly block?: SearchBlock},
  env: SearchEnv,
): Update<StateType> => {
  const {text, index} = suggestion;
  const {block, texts} = getBlockSuggestions(env, getSuggestionsId(state) ?? '', suggestion);
  const [found, effects] = search(state, text, env);
  return pair(updateStateValues(found, {appliedSuggest: text}), [
    events.searchSuggestClicked({
      suggestion: text,
      block,
      index,
      blockSuggestions: texts.map((name, place) => ({name, index: place})),
      source: EProductSource.SearchMultiretail,
    }),
    effects,
  ]);
};

const requestBadges = (stores: readonly FoundStore[], instanceId: string | undefined): Effects =>
  instanceId && stores.length > 0
    ? publicBadgesApi.fetchBadgesMulti(
        instanceId,
        stores.map(({retailer, products}) => ({
          retailerId: retailer.serverId,
          productSku: products.map(({sku}) => sku),
        })),
      )
    : none();

/** Replaces a misspelt query in the recent searches with the corrected one. */
const correctRecentSearches = (state: StateType): Effects => {
  const spellcheck = getFoundPages(state)?.meta.spellcheck;
  const suggestionsId = getSuggestionsId(state);
  if (!spellcheck || spellcheck.isSoft || !suggestionsId) return none();
  return [
    recentSearches.remove({text: spellcheck.originalQuery}),
    publicSearchSuggestionsApi.addToRecentSearches(spellcheck.correctedQuery, suggestionsId),
  ];
};

/** Repeats the search with the selected filter. Reloads everything if the filters haven't loaded. */
const tryAgain = (state: StateType, env: SearchEnv): Update<StateType> =>
  state.data.verticalFiltersState.type === 'Ready' ? restartPaginator(state, env) : load(state, env);

const hasSearched = ({data}: StateType): boolean => data.currentQuery !== '';

export const update = makeUpdate<StateType, Msg, SearchEnv>({
  suggestionsSpawned: (state, answer, env) => {
    if (!answer.ok) return next(state);
    const {currentQuery} = state.data;
    const [ready, popular] = requestPopularQueries(
      {type: 'Ready', data: {...state.data, suggestionsInstanceID: answer.instanceId}},
      env,
    );
    return pair(ready, [
      currentQuery ? publicSearchSuggestionsApi.addToRecentSearches(currentQuery, answer.instanceId) : none(),
      popular,
    ]);
  },
  storesLoaded: (state, _, env) => requestPopularQueries(state, env),
  badgesSpawned: (state, answer, env) =>
    answer.ok
      ? pair(updateStateValues(state, {badgesInstanceID: answer.instanceId}), [
          publicBadgesApi.subscribe(env.id, msgs.badgesLoaded.type, answer.instanceId),
          requestBadges(getFoundStores(state), answer.instanceId),
        ])
      : next(state),
  badgesLoaded: (state, {state: {data}}) =>
    next(updateStateValues(state, {productBadges: data.productBadges})),
  adsSpawned: (state, answer) =>
    answer.ok
      ? pair(
          updateStateValues(state, {ads: {...NO_ADS, instanceID: answer.instanceId}}),
          disposeInstance(state.data.ads.instanceID),
        )
      : next(state),
  adsLoaded: (state, {height = 0}) =>
    next(updateStateValues(state, {ads: {...state.data.ads, height, isReady: true}})),
  adultStateChanged: (state, _, env) =>
    next(updateStateValues(state, {isAgeConfirmed: getIsAgeConfirmed(env)})),

  // Repeats failed requests when the connection is back.
  internetStatusChanged: (state, {isInternetReachable}, env) => {
    if (!isInternetReachable) return next(state);
    if (state.data.isNextPageFailed) return handleStoresPaginatorUpdate(state, env, 'loadMore');
    return isEmptyError(state.data.storesPaginator) ? tryAgain(state, env) : next(state);
  },
  // Other stores deliver to the new address.
  addressChanged: (state, address, env) => (address && hasSearched(state) ? load(state, env) : next(state)),

  // If there are results behind the suggestions, "back" returns to them first.
  tapGoBack: state =>
    hasSearched(state) && !state.data.areResultsVisible
      ? next(updateStateValues(state, {areResultsVisible: true, isPromptEmpty: false}))
      : pair(state, makeGoBackEffect()),
  searchPromptChanged: showSuggestions,
  submitSearch: search,
  focusSearchInput: (state, _, env) =>
    state.data.areResultsVisible ? showSuggestions(state, getShownQuery(state), env) : next(state),
  clearSearch: (state, _, env) => showSuggestions(state, '', env),

  realTimeSuggestionClicked: searchSuggested,
  popularOrRecentSuggestionClicked: searchSuggested,

  receiveFilters: (state, answer) => {
    const received = readAnswer(answer);
    if (!received.ok) return next(updateStateValues(state, {verticalFiltersState: {type: 'Init'}}));
    const {verticalFilters} = received.success;
    const data = {verticalFilters, chosenFilter: verticalFilters[0]};
    return next(updateStateValues(state, {verticalFiltersState: {type: 'Ready', data}}));
  },
  receiveStores: (state, answer, env) => {
    const {storesPaginator: before, request} = state.data;
    const requestNumber = extraOf(answer);
    if (requestNumber !== request) return next(state);
    const isNextPage = isFetchingMore(before);
    const page = readAnswer(answer);
    const storesPaginator = makeStoresPaginator(state, env).setResult(before, page);
    const shown = updateStateValues(state, {storesPaginator, isNextPageFailed: isNextPage && !page.ok});
    const previousCount = isNextPage ? getFoundStores(state).length : 0;
    const fetchBadges = requestBadges(
      getFoundStores(shown).slice(previousCount),
      state.data.badgesInstanceID,
    );
    if (isNextPage || isEmptyError(storesPaginator)) return pair(shown, fetchBadges);
    return pair(shown, [
      fetchBadges,
      correctRecentSearches(shown),
      trackEvent('Search Shelves Loaded', getSearchShelvesLoadedAnalyticsParams(env, shown)),
      events.searchResultViewed(getSearchResultsAnalyticsParams(env, shown)),
    ]);
  },
  selectFilter: (state, {code}, env) => {
    const verticalFilters = getVerticalFilters(state);
    const chosenFilter = verticalFilters.find(filter => filter.code === code);
    const {verticalFiltersState} = state.data;
    if (verticalFiltersState.type !== 'Ready' || chosenFilter === verticalFiltersState.data.chosenFilter)
      return next(state);
    const data = {verticalFilters, chosenFilter};
    return restartPaginator(updateStateValues(state, {verticalFiltersState: {type: 'Ready', data}}), env);
  },
  openSort: (state, _, env) =>
    pair(state, makeNavigateEffect({name: MODAL_SORT_MULTI_RETAIL, params: {instanceID: env.id}})),
  applySort: (state, {key}, env) => {
    if (key === state.data.sort) return pair(state, makeGoBackEffect());
    const [sorted, effects] = restartPaginator(updateStateValues(state, {sort: key}), env);
    return pair(sorted, [
      makeGoBackEffect(),
      trackEvent('Product Sorted', {source: EProductSource.SearchMultiretail, sortingType: key}),
      effects,
    ]);
  },
  searchWithOriginalQuery: (state, _, env) => {
    const searchQueryOrig = getFoundPages(state)?.meta.spellcheck?.originalQuery ?? state.data.currentQuery;
    const withoutSpellcheck = updateStateValues(state, {
      currentQuery: searchQueryOrig,
      isSpellcheckDisabled: true,
    });
    const [loading, effects] = load(withoutSpellcheck, env);
    return pair(loading, [events.returnOriginalSearchQueryClicked({searchQueryOrig}), effects]);
  },
  loadMore: (state, _, env) => handleStoresPaginatorUpdate(state, env, 'loadMore'),
  retry: (state, _, env) => tryAgain(state, env),

  storeSeen: (state, {storeId}, env) => {
    const store = findStore(state, storeId);
    const {seenStoreIds} = state.data;
    // A row mounts again whenever the customer scrolls back to it.
    if (!store || seenStoreIds.includes(storeId)) return next(state);
    const position = getFoundStores(state).indexOf(store) + 1;
    return pair(
      updateStateValues(state, {seenStoreIds: [...seenStoreIds, storeId]}),
      trackEvent('Search Results Viewed', getSearchResultsViewedAnalytics(env, state, store, position)),
    );
  },
  productsSeen: (state, {storeId, count}, env) => {
    const store = findStore(state, storeId);
    const {seenProductCounts} = state.data;
    const before = seenProductCounts[storeId] ?? 0;
    if (!store || count <= before) return next(state);
    const newProducts = store.products.slice(before, count);
    return pair(updateStateValues(state, {seenProductCounts: {...seenProductCounts, [storeId]: count}}), [
      newProducts.map((product, place) =>
        trackEvent(
          'Product Rendered',
          getProductRenderedAnalyticsParams(env, state, store.serverId, product, before + place),
        ),
      ),
      makeGoodsSeenEffect(newProducts, env),
    ]);
  },
  storePressed: (state, {storeId}, env) => pair(state, checkAge(state, storeId, env)),
  storeAgeConfirmed: (state, {extra}, env) => openStore(state, extra.storeId, env),
  seeAllPressed: (state, {storeId}) => pair(state, openSearchInStore(state, storeId)),
  productPressed: (state, {product, index}) =>
    pair(
      state,
      publicProductOperationApi.navigateProducts({
        product,
        analyticParams: {
          index,
          source: EProductSource.SearchMultiretail,
          sourceIdentifier: {query: state.data.currentQuery},
        },
      }),
    ),
  // Extends a search in one kind of stores to all stores. From there, opens the list of stores.
  openShops: (state, _, {flags}) => {
    const {storesCategory, ...params} = flags;
    const name = EMultiRetailSearchScreens.MULTI_RETAIL_SEARCH;
    return pair(
      state,
      storesCategory
        ? makeReplaceEffect({name, params: {...params, initialSearch: state.data.currentQuery}})
        : makeNavigateEffect({name: storeScreenName}),
    );
  },

  switchToDeliveryConfirmed: (state, {storeId}, env) => handleChangeToDelivery(state, storeId, env),
});
