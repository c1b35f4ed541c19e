import type {Env, Update} from '@lmco/core-runtime';
import {makeDelayedDispatchEffect, next, none, pair} from '@lmco/core-runtime';
import {EFavouritesFilterAppliedSource, publicAnalyticsApi} from '@lmco/smodule-analytics';
import {getChosenStoreFromEnv} from '@lmco/smodule-chosen-store';
import type {FavoritesTab} from '@lmco/smodule-favorites';
import {DEBOUNCE_DELAY, getValueByTab} from '@lmco/smodule-favorites';
import {makeGoBackEffect, makeNavigateEffect} from '@lmco/smodule-navigation';
import {
  closeFilters,
  expandFilterGroup,
  filterOnlyByRetailers,
  getAppliedFilters,
  openFilters,
  removeFilter,
  resetFilters,
  resetFiltersAfterClose,
  searchFilters,
  toggleFilter,
} from './filters';
import type {Flags} from './ids';
import {FAVORITES_SCREENS} from './ids';
import {
  updateAddOneToCart,
  updateOpenProduct,
  updateOpenSimilar,
  updateRemoveOneFromCart,
  updateToggleLike,
} from './items';
import type {TabState} from './list';
import {
  cancelPageRequests,
  getCurrentOrderCoords,
  getTimerId,
  initState,
  load,
  updateFetchMoreItems,
  withTabData,
} from './list';
import type {TabMsg, TabsMsg} from './messages';
import {makeMsgForTab, tabMsgs} from './messages';
import {makeShareWishlistEffect, openSearch} from './wishlist/navigation';
import {updateRemoveItem, updateRemoveLiked} from './wishlist/removal';

export type TabsState = {
  readonly likedTabState: TabState;
  readonly purchasedTabState: TabState;
  readonly wishListState: TabState;
};

const keys = {liked: 'likedTabState', purchased: 'purchasedTabState', wishlist: 'wishListState'} as const;

const tabsByMessage = {
  LIKED_TAB_MSG: 'liked',
  PURCHASED_TAB_MSG: 'purchased',
  WISH_LIST_MSG: 'wishlist',
} as const;

export const getTab = (tabs: TabsState, tab: FavoritesTab): TabState => tabs[keys[tab]];

export const changeTabState = (
  tabs: TabsState,
  tab: FavoritesTab,
  change: (state: TabState) => Update<TabState>,
): Update<TabsState> => {
  const [state, effects] = change(getTab(tabs, tab));
  return pair({...tabs, [keys[tab]]: state}, effects);
};

export const mapTabs = (
  {likedTabState, purchasedTabState, wishListState}: TabsState,
  change: (state: TabState) => TabState,
): TabsState => ({
  likedTabState: change(likedTabState),
  purchasedTabState: change(purchasedTabState),
  wishListState: change(wishListState),
});

/**
 * Loads a tab. If the customer came from a store, both lists to buy from are filtered by its retailer, so that
 * a plus button doesn't start a cart in another store. The wishlist always has the products of all stores.
 */
export const openTab = (
  tabs: TabsState,
  tab: FavoritesTab,
  retailer: Flags['retailer'],
  env: Env,
): Update<TabsState> => {
  const filter = (state: TabState): TabState => {
    if (!retailer) return state;
    const filters = filterOnlyByRetailers(state.data.filters, [{vertical: 'grocery', ...retailer}]);
    return {...withTabData(state, {filters}), type: 'Initial'};
  };
  const {likedTabState, purchasedTabState} = tabs;
  return changeTabState(
    {...tabs, likedTabState: filter(likedTabState), purchasedTabState: filter(purchasedTabState)},
    tab,
    state => load(state, tab, env),
  );
};

/** The retailer of the store from which the customer came. */
const getFirstRetailer = ({flags, state}: Env<Flags | undefined>): Flags['retailer'] => {
  if (flags) return flags.retailer;
  const {retailer, vertical} = getChosenStoreFromEnv({state}) ?? {};
  return (
    retailer && {
      id: retailer.serverId,
      name: retailer.name,
      vertical: vertical === 'restaurant' ? 'restaurant' : 'grocery',
      ...(retailer.appearance && {appearance: retailer.appearance}),
    }
  );
};

/** Only the visible tab loads at first. The others load when they are selected. */
export const initTabsState = (tab: FavoritesTab, env: Env<Flags | undefined>): Update<TabsState> =>
  openTab(
    {likedTabState: initState(), purchasedTabState: initState(), wishListState: initState()},
    tab,
    getFirstRetailer(env),
    env,
  );

const trackFilters = (event: 'Clicked' | 'Applied', tab: FavoritesTab, more = {}) =>
  publicAnalyticsApi.trackEvent({
    eventName: `Favourites Filter ${event}`,
    eventData: {
      source: getValueByTab(tab, {
        liked: EFavouritesFilterAppliedSource.FavouritesLiked,
        purchased: EFavouritesFilterAppliedSource.FavouritesBought,
        wishlist: EFavouritesFilterAppliedSource.FavouritesWishlist,
      }),
      ...more,
    },
  });

const updateRemoveFilter = (
  state: TabState,
  retailerId: number,
  tab: FavoritesTab,
  env: Env,
): Update<TabState> => {
  if (!getCurrentOrderCoords(env)) return next(state);
  const filters = removeFilter(state.data.filters, retailerId);
  return pair({...withTabData(state, {filters}), type: 'Refetching'}, [
    cancelPageRequests(tab, env),
    makeDelayedDispatchEffect(makeMsgForTab(tab, tabMsgs.GET_ITEMS()), env.id, {
      timeMs: DEBOUNCE_DELAY,
      id: getTimerId(tab, env),
    }),
  ]);
};

const updateApplyFilters = (state: TabState, tab: FavoritesTab, env: Env): Update<TabState> => {
  if (!getCurrentOrderCoords(env)) return next(state);
  const filters = resetFiltersAfterClose(state.data.filters);
  const [loading, effects] = load(withTabData(state, {filters}), tab, env);
  return pair(loading, [
    makeGoBackEffect(),
    effects,
    trackFilters('Applied', tab, {retailerIds: getAppliedFilters(filters)}),
  ]);
};

const updateTab = (state: TabState, msg: TabMsg, tab: FavoritesTab, env: Env): Update<TabState> => {
  const {data} = state;
  const {filters} = data;
  const filter = (changed: typeof filters) => next(withTabData(state, {filters: changed}));
  switch (msg.type) {
    case 'OPEN_PRODUCT':
      return updateOpenProduct(state, msg.data, tab, env);
    case 'OPEN_SIMILAR':
      return updateOpenSimilar(state, msg.data, tab, env);
    case 'OPEN_OTHER_STORES':
      return pair(
        state,
        makeNavigateEffect({name: FAVORITES_SCREENS.OTHERS_SCREEN, params: {instanceID: env.id}}),
      );
    case 'ADD_ONE_TO_CART':
      return updateAddOneToCart(state, msg.data, tab, env);
    case 'REMOVE_ONE_FROM_CART':
      return updateRemoveOneFromCart(state, msg.data, tab, env);
    case 'TOGGLE_LIKE':
      return updateToggleLike(state, msg.data, tab, env);
    case 'REMOVE_ITEM':
      return tab === 'wishlist' ? updateRemoveItem(env, state, msg.data) : updateRemoveLiked(state, msg.data);
    case 'ADD_ITEM':
      return pair(state, openSearch(env));
    case 'SHARE':
      return pair(state, data.sharingUrl ? makeShareWishlistEffect(data.sharingUrl) : none());
    case 'GET_ITEMS':
      return load(state, tab, env, state.type === 'Refetching' ? 'Refetching' : 'Loading');
    case 'FETCH_MORE':
      return updateFetchMoreItems(state, tab, env);
    case 'OPEN_FILTERS':
      return pair(withTabData(state, {filters: openFilters(filters)}), [
        makeNavigateEffect({name: FAVORITES_SCREENS.FILTERS_SCREEN, params: {instanceID: env.id}}),
        trackFilters('Clicked', tab),
      ]);
    case 'CLOSE_FILTERS':
      return filter(closeFilters(filters));
    case 'TOGGLE_FILTER':
      return filter(toggleFilter(filters, msg.data));
    case 'REMOVE_FILTER':
      return updateRemoveFilter(state, msg.data, tab, env);
    case 'RESET_FILTERS':
      return filter(resetFilters(filters));
    case 'SHOW_ALL':
      return load(withTabData(state, {filters: resetFiltersAfterClose(resetFilters(filters))}), tab, env);
    case 'narrow': {
      const narrowed = withTabData(state, {filters: filterOnlyByRetailers(filters, msg.data)});
      return state.type === 'Initial' ? next(narrowed) : load(narrowed, tab, env);
    }
    case 'APPLY_FILTERS':
      return updateApplyFilters(state, tab, env);
    case 'SEARCH_FILTERS':
      return filter(searchFilters(filters, msg.data));
    case 'COLLAPSE_FILTERS':
      return filter(expandFilterGroup(filters, msg.data));
    default:
      return next(state);
  }
};

export const tabsUpdate = (msg: TabsMsg, tabs: TabsState, env: Env): Update<TabsState> => {
  const tab = tabsByMessage[msg.type];
  return changeTabState(tabs, tab, state => updateTab(state, msg.data.subMsg, tab, env));
};
