import {CartService} from '@lmco/cart-service';
import type {Env} from '@lmco/core-runtime';
import {runMessagesWith} from '@lmco/core-runtime/testing';
import {shippingAddressToKey} from '@lmco/core-utils';
import type {ProductsListState} from '@lmco/fmodule-products-list';
import {searchEventCreator} from '@lmco/fmodule-search-suggestions';
import {storesInstanceId} from '@lmco/smodule-stores';
import {PaginationType} from '@lmco/utils-paginator';
import {expect, it, vi} from 'vitest';
import type {SearchParams} from './ids';
import {msgs} from './messages';
import {navigateToSearchScreenHandler, navigateToSearchUpdater} from './openers';
import type {StateType} from './state';
import {makeInitState, makeReadyState} from './state';
import {onDispose, update} from './update';

const env = {
  id: 'search',
  flags: {storeId: 5},
  state: {get: () => undefined, has: () => false},
} as unknown as Env<SearchParams>;

const start = makeInitState({
  storeId: 5,
  retailerName: 'Барсук',
  currentQuery: '',
  storeColor: '',
  retailerCoverImage: '',
  isBlackRetailerTheme: false,
  retailerVertical: 'grocery',
  isSearchFromCart: false,
  isProductListVisible: false,
  isTopFilterFeatureEnabled: true,
  isPromocodeTimeredBannerVisible: false,
  isPromptEmpty: true,
  isEmptyQuerySearch: false,
  isPreReplacementsFlow: false,
  isSpellcheckDisabled: false,
});
const ready = makeReadyState(start, 'suggestions');

const walk = runMessagesWith(update, env);
const getVisiblePage = ({data}: StateType) => [
  data.isProductListVisible ? 'results' : 'suggestions',
  data.currentQuery,
];

it('goes from typing to results and back, one step at a time', () => {
  const typed = walk(ready, msgs.searchPromptChanged('м'));
  expect(typed.effects).toContain('requestRealTimeSuggestions');
  // More letters don't change the state.
  expect(walk(typed.state, msgs.searchPromptChanged('мо')).state).toBe(typed.state);
  expect(walk(typed.state, msgs.submitSearch('  ')).state).toBe(typed.state);

  const withResults = walk(typed.state, msgs.submitSearch(' молоко '));
  expect(getVisiblePage(withResults.state)).toEqual(['results', 'молоко']);
  expect(withResults.effects).toContain('"addToRecentSearches","data":"молоко"');

  const afterFocus = walk(withResults.state, msgs.focusSearchInput()).state;
  expect(getVisiblePage(afterFocus)).toEqual(['suggestions', 'молоко']);
  const back = walk(afterFocus, msgs.tapGoBack());
  expect(getVisiblePage(back.state)).toEqual(['results', 'молоко']);
  expect(walk(back.state, msgs.tapGoBack()).effects).toContain('back');
});

it('searches even before its suggestions have started, and ends only what has started', () => {
  expect(getVisiblePage(walk(start, msgs.submitSearch('чай')).state)).toEqual(['results', 'чай']);
  expect(JSON.stringify(onDispose(start, env))).not.toContain('DISPOSE');
  expect(JSON.stringify(onDispose(ready, env))).toContain('"instanceModuleId":"suggestions"');
});

it('completes a text that was typed before the suggestions started, unless it was already searched for', () => {
  const running = msgs.suggestionsSpawned({ok: true, instanceId: 'suggestions', extra: undefined});
  const typed = walk(start, msgs.searchPromptChanged('м'), msgs.searchPromptChanged('мо')).state;
  expect(walk(typed, running).effects).toMatch(/requestRealTimeSuggestions.*"мо"/);
  expect(walk(typed, msgs.submitSearch('мо'), running).effects).not.toContain('requestRealTimeSuggestions');
});

it('recognises a restaurant as soon as the stores have loaded', () => {
  const place = {lat: 5, lon: 6};
  vi.spyOn(CartService, 'isEnabled', 'get').mockReturnValue(true);
  vi.spyOn(CartService, 'getCurrentAddress').mockReturnValue(place as never);
  const nearStore = {
    id: 5,
    vertical: 'restaurant',
    retailer: {id: 2, name: 'Лапша', slug: ''},
    nextDelivery: null,
  };
  const storesMap = {[shippingAddressToKey(place)]: {storesDTO: [nearStore]}};
  const envWithStores = {
    ...env,
    state: new Map([[storesInstanceId, {data: {storesMap}}]]),
  } as unknown as typeof env;
  const [state] = update(msgs.storesLoaded({ok: true, success: []}), ready, envWithStores);
  expect(state.data).toMatchObject({retailerName: 'Лапша', retailerVertical: 'restaurant'});
});

it('searches for the query as typed, until the next search', () => {
  const spellcheck = {originalQuery: 'малоко', correctedQuery: 'молоко', isSoft: false};
  const withResults = walk(ready, msgs.submitSearch('малоко'), msgs.spellcheckRendered(spellcheck)).state;
  const exact = walk(withResults, msgs.searchWithOriginalQuery());
  expect(exact.state.data.isSpellcheckDisabled).toBe(true);
  expect(exact.effects).toContain('{"searchQueryOrig":"малоко"}');
  expect(walk(exact.state, msgs.submitSearch('чай')).state.data.isSpellcheckDisabled).toBe(false);
});

it('reports results once for each query and selection of filters', () => {
  const fetchParams = {storeId: 5, q: 'чай'};
  const list = {products: {type: PaginationType.EMPTY}, fetchParams} as ProductsListState;
  const viewed = walk(ready, msgs.resultsChanged(list));
  expect(viewed.effects).toContain('Search Results Viewed');
  expect(walk(viewed.state, msgs.resultsChanged({...list})).effects).toBe('[]');
  const other = {...list, fetchParams: {...fetchParams, filter: {brand: ['x']}}};
  expect(walk(viewed.state, msgs.resultsChanged(other)).effects).toContain('Search Results Viewed');
});

it('reports where the search was opened from, and counts positions from 1', () => {
  const events = searchEventCreator({analyticsClient: {trackEvent: (...event) => event}});
  const fromCart = events.searchStarted({
    source: 'search_cart',
    sourceIdentifier: {categoryId: 1},
    isMerge: 1,
  });
  expect(fromCart[1]).toEqual({source: 'search_cart', sourceIdentifier: {query: ''}, isMerge: false});
  const other = events.searchStarted({source: 'home', sourceIdentifier: 'x'});
  expect(other[1]).toMatchObject({sourceIdentifier: 'x'});
  const filters = {values: {}, filters: []};
  expect(events.searchResultViewed({filters})[1]).toEqual({isMerge: false, filters: []});
  expect(events.searchResultViewed({})[1]).not.toHaveProperty('filters');
  expect(events.searchSuggestClicked({index: 0, blockSuggestions: [{index: 1, suggestion: 'a'}]})[1]).toEqual(
    {
      position: 1,
      blockSuggestions: [{position: 2, suggestion: 'a'}],
      isMerge: false,
    },
  );
});

it('searches from the cart in the store of the tab', () => {
  const cart = {
    cart: {
      clusters: [
        {id: 'own', type: 'BY_STORE_ID', specification: {storeId: '12', retailerId: '1'}},
        {id: 'any', type: 'BY_RETAILER_ID', specification: {retailerId: '1'}},
        {id: 'none', type: 'BY_RETAILER_ID', specification: {retailerId: '2'}},
      ],
    },
    stores: [{id: '11', retailerId: '1'}],
    retailers: [
      {id: '1', name: 'Барсук', logoUrl: null},
      {id: '2', name: 'Телега'},
    ],
  };
  vi.spyOn(CartService, 'getExtendedCartLegacy').mockReturnValue(cart as never);
  const open = (clusterId: string, type = 'READY') =>
    JSON.stringify(
      navigateToSearchScreenHandler({
        env: {...env, flags: {clusterId}},
        state: {type, data: {isCartServiceEnabled: true}},
      })[1],
    );
  expect(open('own')).toContain('"storeId":12');
  expect(open('own')).toContain('"logoImage":"","miniLogoImage":"","backgroundColor":""');
  expect(open('any')).toContain('"storeId":11');
  for (const clusterId of ['none', 'unknown']) expect(open(clusterId)).toContain('Магазин сейчас недоступен');
  expect(open('own', 'PREPARING')).toBe('[]');

  const selection = {...env, flags: {productSelectionId: 3}};
  expect(JSON.stringify(navigateToSearchUpdater({storeId: 5}, selection)[1])).toContain(
    '"key":"search-search"',
  );
  expect(navigateToSearchUpdater({storeId: 0}, selection)[1]).toEqual([]);
});
