import type {Effects, Env, Update} from '@lmco/core-runtime';
import {makeUpdate, next, none, pair} from '@lmco/core-runtime';
import {instanceModuleId as adultId, publicAdultApi} from '@lmco/smodule-adult';
import {publicAnalyticsApi} from '@lmco/smodule-analytics';
import {publicAuthApi} from '@lmco/smodule-auth';
import {instanceModuleId as chosenStoreId, publicChosenStoreApi} from '@lmco/smodule-chosen-store';
import {makeWatchShipAddressEffect} from '@lmco/smodule-current-order';
import type {FavoritesTab} from '@lmco/smodule-favorites';
import {cartEffectMsgs, flatItems, publicFavoritesApi} from '@lmco/smodule-favorites';
import {publicFavoritesAnnouncementDotsApi} from '@lmco/smodule-favorites-announcement-dots';
import {IS_CART_SERVICE_ENABLED, publicFeatureFlagsApi} from '@lmco/smodule-feature-flags';
import {handleGoBack, makeNavigateEffect} from '@lmco/smodule-navigation';
import {publicApiNetInfo} from '@lmco/smodule-net-info';
import {indexedProductAnalyticsMapper} from '@lmco/smodule-products';
import {ECampaign, makeStartFeedbackEffect} from '@lmco/smodule-user-feedback';
import type {Flags} from './ids';
import {getProductSource} from './items';
import type {TabState} from './list';
import {
  cancelPageRequests,
  load,
  receivePage,
  reloadIfLikesWereMissing,
  reloadIfOutdated,
  syncCounts,
  syncLikes,
  updateFetchMoreItems,
  withTabData,
} from './list';
import type {Msg, TabMsg} from './messages';
import {msgs, TabsMsgType} from './messages';
import {makeOpenHomeEffect, makeOpenStoreEffect} from './navigation';
import {
  receiveOffers,
  syncOffers,
  updateOpenRetailerCheckAdultCompleted,
  updateOtherRetailers,
  updateStoreSelected,
} from './others/update';
import type {State} from './state';
import type {TabsState} from './tabs';
import {changeTabState, getTab, initTabsState, mapTabs, openTab, tabsUpdate} from './tabs';
import {updateItemRemoved} from './wishlist/removal';

type ScreenEnv = Env<Flags | undefined>;

const tabs: Readonly<Record<string, FavoritesTab>> = {
  liked: 'liked',
  purchased: 'purchased',
  wishlist: 'wishlist',
};
const getTabByName = (name = ''): FavoritesTab => tabs[name] ?? 'liked';

/** Starts a survey that appears if the customer stays on the screen for a while. */
const startSurvey = ({choosenStore}: State): Effects =>
  makeStartFeedbackEffect({
    id: choosenStore
      ? ECampaign.SELECTED_RETAILER_FAVORITES_OPENED
      : ECampaign.UNSELECTED_RETAILER_FAVORITES_OPENED,
  });

export const init = (env: ScreenEnv): Update<State> => {
  const [{enabled: isCartServiceEnabled}, trackFlag] =
    publicFeatureFlagsApi.getFeatureState(IS_CART_SERVICE_ENABLED);
  const currentTab = getTabByName(env.flags?.tab);
  const [tabsState, tabsEffects] = initTabsState(currentTab, env);
  const state: State = {
    currentTab,
    tabs: tabsState,
    otherRetailers: {type: 'Initial'},
    isAuthorized: env.isAuthorized,
    choosenStore: env.state.get(chosenStoreId)?.chosenStoreId,
    isRefreshTabOnFocus: false,
    isAgeConfirmed: env.state.get(adultId)?.isAgeConfirmed ?? false,
    isCartServiceEnabled,
    renderedProducts: {},
  };
  return pair(state, [
    tabsEffects,
    trackFlag,
    startSurvey(state),
    publicAuthApi.subscribe(env.id, msgs.AUTHORIZATION_STATE_CHANGED.type),
    publicChosenStoreApi.subscribeToChosenStoreId({
      moduleId: env.id,
      resultMsg: msgs.CHOOSEN_STORE_UPDATED.type,
    }),
    makeWatchShipAddressEffect({resultMsg: msgs.ADDRESS_CHANGED.type}),
    publicApiNetInfo.subscribe(env.id, msgs.INTERNET_CHANGED.type),
    publicFavoritesApi.addSubscriptions({
      targetModuleId: env.id,
      resultMsg: msgs.FAVORITES_STATE_UPDATED.type,
    }),
    publicAdultApi.addSubscriber(msgs.ADULT_STATE_UPDATED.type, env.id),
    publicFavoritesAnnouncementDotsApi.setShouldShowDot(false),
    cartEffectMsgs.subscribeToItemsChangedEvent({msgType: msgs.SYNC_CART_ITEMS_MSG.type}),
  ]);
};

export const onDispose = (_state: State, env: Pick<Env, 'id'>): Effects => [
  Object.values(tabs).map(tab => cancelPageRequests(tab, env)),
  publicAuthApi.unsubscribe(env.id),
  publicAdultApi.removeSubscriber(env.id),
];

/** Passes a message to its tab, and updates the state of the screen that depends on it. */
export const updateTabs = (
  msg: ReturnType<typeof msgs.TABS_MSG>,
  state: State,
  env: Env,
  isRefreshTabOnFocus = state.isRefreshTabOnFocus,
): Update<State> => {
  const {subMsg: tabMsg} = msg.data;
  const {subMsg} = tabMsg.data;
  const [tabsState, effects] = tabsUpdate(tabMsg, state.tabs, env);
  const changed = {...state, tabs: tabsState, isRefreshTabOnFocus};
  return pair(updateScreenAfterTabMsg(changed, tabMsg.type === TabsMsgType.WISH_LIST_MSG, subMsg), effects);
};

const updateScreenAfterTabMsg = (state: State, isWishList: boolean, msg: TabMsg): State => {
  switch (msg.type) {
    case 'OPEN_PRODUCT':
    case 'ADD_ITEM':
      return isWishList ? {...state, isRefreshTabOnFocus: true} : state;
    case 'OPEN_OTHER_STORES':
      return {...state, otherRetailers: {type: 'Loading', data: {productSku: msg.data}}};
    case 'ADD_ONE_TO_CART':
      return {...state, isRefreshTabOnFocus: false};
    default:
      return state;
  }
};

const withTabs = (state: State, [tabsState, effects]: Update<TabsState>): Update<State> =>
  pair({...state, tabs: tabsState}, effects);

const changeCurrentTab = (state: State, change: (tab: TabState) => Update<TabState>): Update<State> =>
  withTabs(state, changeTabState(state.tabs, state.currentTab, change));

/** Reloads the visible list if it is outdated. */
const reloadVisibleIfOutdated = (state: State, env: ScreenEnv): Update<State> =>
  changeCurrentTab(state, tab => reloadIfOutdated(tab, state.currentTab, env));

const makePageHandler =
  (tab: FavoritesTab) =>
  (state: State, answer: Parameters<typeof receivePage>[1], env: ScreenEnv): Update<State> =>
    withTabs(
      state,
      changeTabState(state.tabs, tab, shown =>
        receivePage(shown, answer, tab, env, state.isCartServiceEnabled),
      ),
    );

export const update = makeUpdate<State, Msg, ScreenEnv>({
  TABS_MSG: (state, data, env) => updateTabs(msgs.TABS_MSG(data), state, env),
  LIKED_PRODUCTS_LOADED: makePageHandler('liked'),
  PURCHASED_PRODUCTS_LOADED: makePageHandler('purchased'),
  WISH_LIST_LOADED: makePageHandler('wishlist'),
  ITEM_REMOVED: (state, answer) =>
    withTabs(
      state,
      changeTabState(state.tabs, 'wishlist', tab => updateItemRemoved(tab, answer)),
    ),
  OPEN_PRODUCT_CHECK_ADULT_COMPLETED: (state, {extra}) => pair(state, extra),
  PAUSED_MODAL_ADD_TO_CART_PRESS: (state, {extra = none()}) => pair(state, extra),
  deliveryConfirmed: (state, {add}) => pair(state, add),

  // The lists belong to the customer, so they are reset and loaded again.
  AUTHORIZATION_STATE_CHANGED: (state, isAuthorized, env) =>
    withTabs({...state, isAuthorized, renderedProducts: {}}, initTabsState(state.currentTab, env)),
  CHOOSEN_STORE_UPDATED: (state, _, env) =>
    reloadVisibleIfOutdated({...state, choosenStore: env.state.get(chosenStoreId)?.chosenStoreId}, env),
  ADDRESS_CHANGED: (state, _, env) => reloadVisibleIfOutdated(state, env),
  INTERNET_CHANGED: (state, {isInternetReachable}, env) =>
    changeCurrentTab(state, tab =>
      isInternetReachable && tab.type === 'Failure'
        ? updateFetchMoreItems(tab, state.currentTab, env)
        : next(tab),
    ),
  FAVORITES_STATE_UPDATED: (state, _, env) =>
    changeCurrentTab(
      {...state, tabs: mapTabs(state.tabs, tab => withTabData(syncLikes(tab, env), {isStale: true}))},
      tab => reloadIfLikesWereMissing(tab, state.currentTab, env),
    ),
  ADULT_STATE_UPDATED: (state, _, env) =>
    next({...state, isAgeConfirmed: env.state.get(adultId)?.isAgeConfirmed ?? false}),
  SYNC_CART_ITEMS_MSG: state =>
    next({
      ...state,
      tabs: mapTabs(state.tabs, syncCounts),
      otherRetailers: syncOffers(state.otherRetailers),
    }),
  OTHERS_RETAILERS_MSG: (state, {subMsg}, env) => updateOtherRetailers(state, subMsg, env),
  DATA_RECEIVED: (state, answer) =>
    next({...state, otherRetailers: receiveOffers(state.otherRetailers, answer)}),
  OPEN_RETAILER_CHECK_ADULT_COMPLETED: (state, {extra}, env) =>
    updateOpenRetailerCheckAdultCompleted(state, extra, env),
  STORE_SELECTED: updateStoreSelected,

  SELECT_TAB: (state, name, env) => reloadVisibleIfOutdated({...state, currentTab: getTabByName(name)}, env),
  OPENED_AGAIN: (state, {tab, retailer}, env) => {
    const currentTab = tab ? getTabByName(tab) : state.currentTab;
    const changed = {...state, currentTab};
    return retailer
      ? withTabs(changed, openTab(state.tabs, currentTab, retailer, env))
      : reloadVisibleIfOutdated(changed, env);
  },
  REFRESH_CURRENT_TAB: (state, _, env) =>
    changeCurrentTab(state, tab =>
      load(tab, state.currentTab, env, tab.type === 'Ready' ? 'Refreshing' : 'Loading'),
    ),
  SCREEN_FOCUSED: (state, _, env) => {
    const {isRefreshTabOnFocus, tabs: known} = state;
    const stale = isRefreshTabOnFocus ? mapTabs(known, tab => withTabData(tab, {isStale: true})) : known;
    const [renewed, effects] = reloadVisibleIfOutdated(
      {...state, tabs: stale, isRefreshTabOnFocus: false},
      env,
    );
    return pair(renewed, [
      effects,
      publicFavoritesAnnouncementDotsApi.setShouldShowDot(false),
      startSurvey(renewed),
    ]);
  },
  ITEM_VIEWED: (state, uniqId) => {
    const {currentTab, renderedProducts} = state;
    const items = flatItems(getTab(state.tabs, currentTab).data.items);
    const position = items.findIndex(item => item.uniqId === uniqId);
    const item = items[position];
    if (!item || renderedProducts[uniqId]) return next(state);
    return pair(
      {...state, renderedProducts: {...renderedProducts, [uniqId]: true}},
      publicAnalyticsApi.trackEvent({
        eventName: 'Product Rendered',
        eventData: {
          ...indexedProductAnalyticsMapper(item.product, position),
          source: getProductSource(currentTab),
          storeId: item.storeId,
        },
      }),
    );
  },
  ZERO_SCREEN_BUTTON_CLICK: state =>
    pair(state, (state.choosenStore ? makeOpenStoreEffect : makeOpenHomeEffect)(state.currentTab)),
  LOGIN: state => pair(state, makeNavigateEffect({name: 'AuthorizationStack', params: {}})),
  GO_BACK: handleGoBack,
});
