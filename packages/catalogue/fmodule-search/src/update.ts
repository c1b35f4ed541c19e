import type {Effects, Env, Update} from '@lmco/core-runtime';
import {
  asModuleId,
  makeCancelDispatch,
  makeDelayedDispatchEffect,
  makeDisposeEffect,
  makeUpdate,
  next,
  none,
  pair,
} from '@lmco/core-runtime';
import {getSuggestPlacement} from '@lmco/fmodule-ads';
import {productsList, publicApiProductsList} from '@lmco/fmodule-products-list';
import {
  getBlockSuggestions,
  publicSearchSuggestionsApi,
  recentSearches,
  type SearchBlock,
  searchEventCreator,
  searchEventsCreator,
} from '@lmco/fmodule-search-suggestions';
import {publicAnalyticsApi} from '@lmco/smodule-analytics';
import {getChosenStoreFromEnv, publicChosenStoreApi} from '@lmco/smodule-chosen-store';
import {getLastShippingAddress} from '@lmco/smodule-current-order';
import {makeGoBackEffect, makeNavigateEffect} from '@lmco/smodule-navigation';
import {publicApiNetInfo} from '@lmco/smodule-net-info';
import {facetsMap} from '@lmco/smodule-product-facets';
import {getProductsData} from '@lmco/smodule-product-list-paginator';
import {getIsBannerVisible, publicPromocodeTimeredBannerApi} from '@lmco/smodule-promocode-timered-banner';
import {publicSelectRestaurantApi} from '@lmco/smodule-select-restaurant';
import type {Store} from '@lmco/smodule-stores';
import {publicStoresApi} from '@lmco/smodule-stores';
import {isEmptyError, isLoading} from '@lmco/utils-paginator';
import type {SearchParams} from './ids';
import type {Msg, PressedSuggestion} from './messages';
import {msgs} from './messages';
import type {StateType} from './state';
import {getShownQuery, getSuggestionsId, makeInitState, makeReadyState, updateStateValues} from './state';
import {findStore} from './store';

type SearchEnv = Env<SearchParams>;

const trackEvent = (eventName: string, eventData: Readonly<Record<string, unknown>>): Effects =>
  publicAnalyticsApi.trackEvent({eventName, eventData});

const events = {
  ...searchEventCreator({analyticsClient: {trackEvent}}),
  ...searchEventsCreator(trackEvent),
};

/** Suggestions are requested after a pause in typing, not for each letter. */
const TYPING_DEBOUNCE_MS = 150;

const RESTAURANT = 'restaurant';

const toStoreData = (env: SearchEnv, store: Store | undefined) => {
  const {retailer} = env.flags;
  const appearance = store?.retailer.appearance;
  const vertical = store?.vertical ?? '';
  return {
    retailerName: store?.retailer.name ?? retailer?.name ?? '',
    storeColor: appearance?.backgroundColor ?? retailer?.appearance.backgroundColor ?? '',
    retailerCoverImage: appearance?.coverImage ?? '',
    isBlackRetailerTheme: appearance?.blackTheme ?? false,
    retailerVertical: vertical,
    // The menu of a restaurant is short, so its categories are enough to choose from.
    isTopFilterFeatureEnabled: vertical !== RESTAURANT,
  };
};

export const init = (env: SearchEnv): Update<StateType> => {
  const {flags} = env;
  const {storeId = 0, query, source, isPreReplacementsFlow = false} = flags;
  const store = findStore(env, storeId);
  const address = getLastShippingAddress(env);
  const analyticsParams = flags.analyticsParams ?? {source, storeId, sourceIdentifier: ''};
  const state = makeInitState({
    storeId,
    taxonId: flags.taxonId,
    ...toStoreData(env, store),
    currentQuery: query ?? '',
    isSearchFromCart: flags.isSearchFromCart ?? false,
    isProductListVisible: query !== undefined,
    isPromocodeTimeredBannerVisible: getIsBannerVisible(env),
    isPromptEmpty: !query,
    isEmptyQuerySearch: query === '',
    isPreReplacementsFlow,
    isSpellcheckDisabled: false,
  });
  const [placement, tracked] = isPreReplacementsFlow
    ? pair(null, none())
    : getSuggestPlacement({vertical: store?.vertical, isMultiRetailSearch: false});
  const adsShelfFlags = placement ? {placement, storeId} : undefined;
  return pair(state, [
    tracked,
    // The search may open before the list of stores has loaded. Without the list, a restaurant would be
    // treated as a shop.
    store || !address
      ? none()
      : publicStoresApi.refetchStoresIfRequired({
          address,
          instanceId: env.id,
          resultMsg: msgs.storesLoaded.type,
        }),
    publicSearchSuggestionsApi.spawnModule({storeId, adsShelfFlags}, msgs.suggestionsSpawned.type),
    publicApiNetInfo.subscribe(env.id, msgs.internetStatusChanged.type),
    publicPromocodeTimeredBannerApi.subscribe(
      'visibilityStatusChanged',
      env.id,
      msgs.promocodeBannerVisibilityChanged.type,
    ),
    events.searchStarted(analyticsParams),
  ]);
};

export const onDispose = (state: StateType, env: SearchEnv): Effects => {
  const instanceModuleId = getSuggestionsId(state);
  return [
    instanceModuleId ? [makeCancelDispatch(env.id), makeDisposeEffect({instanceModuleId})] : none(),
    publicPromocodeTimeredBannerApi.unsubscribe('visibilityStatusChanged', env.id),
  ];
};

/** Requests completions of the text after a pause in typing. */
const requestSuggestions = (state: StateType, text: string, env: SearchEnv): Effects => {
  const suggestionsId = getSuggestionsId(state);
  if (!suggestionsId) return none();
  const {msg, id} = publicSearchSuggestionsApi.loadSuggestions(text, suggestionsId).data;
  const delay = {timeMs: text.trim() ? TYPING_DEBOUNCE_MS : 0, id: env.id};
  return [makeCancelDispatch(env.id), makeDelayedDispatchEffect(msg, asModuleId(id), delay)];
};

const search = (state: StateType, text: string, env: SearchEnv): Update<StateType> => {
  const query = text.trim();
  if (!query) return next(state);
  const suggestionsId = getSuggestionsId(state);
  return pair(
    updateStateValues(state, {
      currentQuery: query,
      isProductListVisible: true,
      isPromptEmpty: false,
      isEmptyQuerySearch: false,
      isSpellcheckDisabled: false,
      spellcheck: undefined,
    }),
    suggestionsId
      ? [makeCancelDispatch(env.id), publicSearchSuggestionsApi.addToRecentSearches(query, suggestionsId)]
      : none(),
  );
};

/** Returns from the results to suggestions for the text in the field. */
const showSuggestions = (state: StateType, text: string, env: SearchEnv): Update<StateType> => {
  const isPromptEmpty = text.trim() === '';
  const {data} = state;
  const isShown = !data.isProductListVisible && data.isPromptEmpty === isPromptEmpty;
  const shown = isShown ? state : updateStateValues(state, {isProductListVisible: false, isPromptEmpty});
  return getSuggestionsId(state)
    ? pair(shown, requestSuggestions(state, text, env))
    : next(updateStateValues(shown, {pendingPrompt: text}));
};

const searchSuggested = (
  state: StateType,
  suggestion: PressedSuggestion & {readonly block?: SearchBlock},
  env: SearchEnv,
): Update<StateType> => {
  const {text, index} = suggestion;
  const {block, texts} = getBlockSuggestions(env, getSuggestionsId(state) ?? '', suggestion);
  const [searchState, effects] = search(state, text, env);
  return pair(searchState, [
    events.searchSuggestClicked({
      storeId: state.data.storeId,
      suggestion: text,
      block,
      index,
      blockSuggestions: texts.map((other, place) => ({suggestion: other, index: place})),
    }),
    effects,
  ]);
};

export const update = makeUpdate<StateType, Msg, SearchEnv>({
  storesLoaded: (state, _, env) => {
    const store = findStore(env, state.data.storeId);
    return next(store ? updateStateValues(state, toStoreData(env, store)) : state);
  },
  suggestionsSpawned: (state, answer, env) => {
    if (!answer.ok) return next(state);
    const {currentQuery, pendingPrompt, isProductListVisible} = state.data;
    const ready = makeReadyState(state, answer.instanceId);
    return pair(ready, [
      currentQuery ? publicSearchSuggestionsApi.addToRecentSearches(currentQuery, answer.instanceId) : none(),
      pendingPrompt && !isProductListVisible ? requestSuggestions(ready, pendingPrompt, env) : none(),
    ]);
  },

  // Repeats a failed search when the connection is back.
  internetStatusChanged: (state, {isInternetReachable}, env) => {
    const {resultsInstanceId = ''} = state.data;
    const results = productsList.read(env, resultsInstanceId);
    const needsRetry = isInternetReachable && results !== undefined && isEmptyError(results.products);
    return pair(
      state,
      needsRetry ? publicApiProductsList.restartProductsList(resultsInstanceId, {}) : none(),
    );
  },
  promocodeBannerVisibilityChanged: (state, _, env) =>
    next(updateStateValues(state, {isPromocodeTimeredBannerVisible: getIsBannerVisible(env)})),

  // If there are results behind the suggestions, "back" returns to them first.
  tapGoBack: state => {
    const {currentQuery, isEmptyQuerySearch, isProductListVisible} = state.data;
    return (currentQuery || isEmptyQuerySearch) && !isProductListVisible
      ? next(updateStateValues(state, {isProductListVisible: true, isPromptEmpty: !currentQuery}))
      : pair(state, makeGoBackEffect());
  },
  tapPreReplacementBack: state => pair(state, makeGoBackEffect()),
  clearSearch: (state, _, env) => showSuggestions(state, '', env),
  submitSearch: search,
  focusSearchInput: (state, _, env) =>
    state.data.isProductListVisible ? showSuggestions(state, getShownQuery(state.data), env) : next(state),
  searchPromptChanged: showSuggestions,

  suggestionViewed: state => next(state),
  realTimeSuggestionClicked: searchSuggested,
  popularOrRecentSuggestionClicked: searchSuggested,

  resultsListStarted: (state, resultsInstanceId, env) =>
    pair(
      updateStateValues(state, {resultsInstanceId}),
      publicApiProductsList.addSubscribeToState(resultsInstanceId, {
        moduleId: env.id,
        msgResult: msgs.resultsChanged.type,
      }),
    ),
  resultsChanged: (state, results) => {
    const {products, fetchParams} = results;
    const {storeId, reportedParams} = state.data;
    if (isLoading(products) || isEmptyError(products) || fetchParams === reportedParams) return next(state);
    const pages = getProductsData(results);
    return pair(
      updateStateValues(state, {reportedParams: fetchParams}),
      events.searchResultViewed({
        storeId,
        query: fetchParams.q ?? '',
        resultsCount: pages?.meta.total ?? 0,
        filters: {values: fetchParams.filter ?? {}, filters: facetsMap(pages?.normalizeFacets ?? {})},
      }),
    );
  },

  spellcheckRendered: (state, spellcheck) => {
    // The hint mounts again whenever the results become visible again.
    if (spellcheck === state.data.spellcheck) return next(state);
    const {correctedQuery, originalQuery, isSoft} = spellcheck;
    const suggestionsId = getSuggestionsId(state);
    const updated = updateStateValues(state, {spellcheck});
    if (isSoft || !suggestionsId) return next(updated);
    // Replaces a misspelt query in the recent searches with the corrected one.
    return pair(updated, [
      recentSearches.remove({text: originalQuery}),
      publicSearchSuggestionsApi.addToRecentSearches(correctedQuery, suggestionsId),
    ]);
  },
  searchWithOriginalQuery: (state, _, env) => {
    const searchQueryOrig = state.data.spellcheck?.originalQuery ?? state.data.currentQuery;
    const [searchState, effects] = search(state, searchQueryOrig, env);
    return pair(updateStateValues(searchState, {isSpellcheckDisabled: true}), [
      events.returnOriginalSearchQueryClicked({searchQueryOrig}),
      effects,
    ]);
  },

  searchEverywhere: (state, _, env) =>
    pair(
      state,
      makeNavigateEffect({
        name: 'MultiRetailSearch',
        params: {
          shipAddress: getLastShippingAddress(env),
          storeId: state.data.storeId,
          initialSearch: state.data.currentQuery,
        },
      }),
    ),

  tapGoToRetailer: (state, _, env) => {
    const {storeId, retailerVertical} = state.data;
    if (retailerVertical === RESTAURANT)
      return pair(
        state,
        publicSelectRestaurantApi.selectRestaurant({restaurantId: String(storeId), source: 'search'}),
      );
    const analyticsParams = {source: 'search'};
    // Selecting the chosen store again would switch its pickup order to delivery.
    const chosen = getChosenStoreFromEnv(env);
    if (chosen?.serverId === storeId)
      return pair(
        state,
        publicChosenStoreApi.commitStoreSelection({storeId, store: chosen, analyticsParams}),
      );
    const shippingAddress = getLastShippingAddress(env);
    if (!shippingAddress) return pair(state, makeGoBackEffect());
    return pair(
      state,
      publicChosenStoreApi.selectStore({
        storeId,
        shippingAddress,
        analyticsParams,
      }),
    );
  },
});
