/*
 * Opens the favourites screen and keeps the state that its tabs share. init gathers the first
 * state from flags and from other modules, and subscribes to those modules so that later changes
 * arrive as messages. updateTabs lets the tabs handle their own message first, then derives from
 * the same message what the whole screen must remember. Effects of the tabs are mapped to TABS_MSG
 * on both paths.
 */
import type {Effects, Env, Update} from '@lmco/core-runtime';
import {map, pair} from '@lmco/core-runtime';
import {instanceModuleId as adultId, publicAdultApi} from '@lmco/smodule-adult';
import {publicAuthApi} from '@lmco/smodule-auth';
import {instanceModuleId as chosenStoreId, publicChosenStoreApi} from '@lmco/smodule-chosen-store';
import {publicApi as publicCurrentOrderApi} from '@lmco/smodule-current-order';
import type {FavoritesTab} from '@lmco/smodule-favorites';
import {cartEffectMsgs, publicFavoritesApi} from '@lmco/smodule-favorites';
import {publicFavoritesAnnouncementDotsApi} from '@lmco/smodule-favorites-announcement-dots';
import {IS_CART_SERVICE_ENABLED, publicFeatureFlagsApi} from '@lmco/smodule-feature-flags';
import type {TabMsg} from './messages';
import {msgs, TabsMsgType, WishListMsgType} from './messages';
import type {State} from './state';
import {initTabsState, tabsUpdate} from './tabs';

type Flags = {readonly tab?: string};

/**
 * Doubles as the check of the tab asked for: a name that isn't a key here finds nothing, and init
 * falls back to 'liked'.
 */
const tabs: Readonly<Record<string, FavoritesTab>> = {
  liked: 'liked',
  purchased: 'purchased',
  wishlist: 'wishlist',
};

/** Answers to what the tabs asked for come back through this module. */
const mapTabsFx = (effects: Effects): Effects => map(effects, msgs.TABS_MSG.type);

/**
 * Exactly one source of cart contents is followed, and each answers with a message of its own.
 * Without the cart service two subscriptions are needed, as the order and its shipment report
 * separately.
 */
const followCart = (moduleId: string, isCartServiceEnabled: boolean): Effects =>
  isCartServiceEnabled
    ? cartEffectMsgs.subscribeToItemsChangedEvent({msgType: msgs.SYNC_CART_ITEMS_MSG.type})
    : [
        publicCurrentOrderApi.subscribeOrder(moduleId, msgs.SYNC_ITEMS_MSG.type),
        publicCurrentOrderApi.subscribeShipment(moduleId, msgs.SYNC_ITEMS_MSG.type),
      ];

export const init = (env: Env<Flags | undefined>): Update<State> => {
  const [{enabled: isCartServiceEnabled}, trackFlag] =
    publicFeatureFlagsApi.getFeatureState(IS_CART_SERVICE_ENABLED);
  // With {tab: 'wishlist'} this gives 'wishlist'; with no flags, no tab or an unknown one such as
  // 'unknown' it gives 'liked'.
  const currentTab = tabs[env.flags?.tab ?? ''] ?? 'liked';
  const [tabsState, tabsEffects] = initTabsState(currentTab, env, isCartServiceEnabled);
  // The chosen store and the age are read once here and may be absent, in which case the store is
  // undefined and the age counts as unconfirmed.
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
  // The subscriptions name env.id as the receiver, so their answers reach this instance. Opening
  // the screen also clears the announcement dot.
  return pair(state, [
    mapTabsFx(tabsEffects),
    trackFlag,
    publicAuthApi.subscribe(env.id, msgs.AUTHORIZATION_STATE_CHANGED.type),
    publicChosenStoreApi.subscribeToChosenStoreId({
      moduleId: env.id,
      resultMsg: msgs.CHOOSEN_STORE_UPDATED.type,
    }),
    publicFavoritesApi.addSubscriptions({
      targetModuleId: env.id,
      resultMsg: msgs.FAVORITES_STATE_UPDATED.type,
    }),
    publicAdultApi.addSubscriber(msgs.ADULT_STATE_UPDATED.type, env.id),
    publicFavoritesAnnouncementDotsApi.setShouldShowDot(false),
    followCart(env.id, isCartServiceEnabled),
  ]);
};

/** Has the tabs handle one of their messages, and takes from it what concerns the whole screen. */
export const updateTabs = (
  msg: ReturnType<typeof msgs.TABS_MSG>,
  state: State,
  env: Env,
  isRefreshTabOnFocus = state.isRefreshTabOnFocus,
): Update<State> => {
  // Two wrappers come off: tabMsg still names the tab, subMsg is what happened in it.
  const {subMsg: tabMsg} = msg.data;
  const {subMsg} = tabMsg.data;
  const [tabsState, effects] = tabsUpdate(tabMsg, state.tabs, env, state.isCartServiceEnabled);
  // The flag is set before withOutcome runs, so an outcome that concerns it wins over the value
  // handed in by the caller.
  const changed = {...state, tabs: tabsState, isRefreshTabOnFocus};
  return pair(withOutcome(changed, tabMsg.type === TabsMsgType.WISH_LIST_MSG, subMsg), mapTabsFx(effects));
};

/**
 * Only the state of the screen is decided here; the tabs' own state has already been updated.
 */
const withOutcome = (state: State, isWishList: boolean, msg: TabMsg): State => {
  switch (msg.type) {
    case WishListMsgType.OPEN_PRODUCT:
    case WishListMsgType.ADD_ITEM:
      // Just the wish list reloads after these. The same message from another tab keeps whatever
      // the flag was, true or false.
      return isWishList ? {...state, isRefreshTabOnFocus: true} : state;
    case WishListMsgType.OPEN_OTHER_STORES:
      return {...state, otherRetailers: {type: 'Loading', data: {productSku: msg.data}}};
    case WishListMsgType.ADD_ONE_TO_CART:
      return {...state, isRefreshTabOnFocus: false};
    default:
      return state;
  }
};
