import type {Effects, MessageOf, WrapperMessage} from '@lmco/core-runtime';
import {m} from '@lmco/core-runtime';
import type {StoreSelection} from '@lmco/smodule-chosen-store';
import type {
  FavoritesAvailableRetailer,
  FavoritesTab,
  ItemsResponse,
  WishListItemsResponse,
} from '@lmco/smodule-favorites';
import {getValueByTab} from '@lmco/smodule-favorites';
import type {HttpAnswer} from '@lmco/smodule-http';
import type {InternetStatus} from '@lmco/smodule-net-info';
import type {PausedRequest} from '@lmco/smodule-restaurant-paused';
import type {Flags} from './ids';
import type {OtherRetailersMsg} from './others/messages';
import type {OffersResponse} from './others/server';

/** Messages to each of the three lists. They identify products and retailers by id. */
export const tabMsgs = m.messages({
  OPEN_PRODUCT: m.payload<string>(),
  OPEN_SIMILAR: m.payload<string>(),
  /** With the SKU of the product. */
  OPEN_OTHER_STORES: m.payload<string>(),
  ADD_ONE_TO_CART: m.payload<string>(),
  REMOVE_ONE_FROM_CART: m.payload<string>(),
  TOGGLE_LIKE: m.payload<string>(),
  /** Opens the search, to add a product to the wishlist. */
  ADD_ITEM: m.payload('void'),
  /** Removes a product from the wishlist or from the liked products. */
  REMOVE_ITEM: m.payload<string>(),
  /** Shares the link to the wishlist. */
  SHARE: m.payload('void'),

  GET_ITEMS: m.payload('void'),
  FETCH_MORE: m.payload('void'),

  OPEN_FILTERS: m.payload('void'),
  /** The filters screen was closed, by a button, a gesture or the browser. */
  CLOSE_FILTERS: m.payload('void'),
  TOGGLE_FILTER: m.payload<number>(),
  REMOVE_FILTER: m.payload<number>(),
  RESET_FILTERS: m.payload('void'),
  /** Removes all retailer filters. */
  SHOW_ALL: m.payload('void'),
  /** Filters the list by these retailers only. */
  narrow: m.payload<readonly FavoritesAvailableRetailer[]>(),
  APPLY_FILTERS: m.payload('void'),
  SEARCH_FILTERS: m.payload<string>(),
  COLLAPSE_FILTERS: m.payload<'grocery' | 'restaurant'>(),
});
export type TabMsg = MessageOf<typeof tabMsgs>;

/** Each tab's messages come in a wrapper that names the tab. */
export const TabsMsgType = {
  LIKED_TAB_MSG: 'LIKED_TAB_MSG',
  PURCHASED_TAB_MSG: 'PURCHASED_TAB_MSG',
  WISH_LIST_MSG: 'WISH_LIST_MSG',
} as const;
export type TabsMsg = WrapperMessage<keyof typeof TabsMsgType, unknown, TabMsg>;

const wrapTabMsg =
  (type: TabsMsg['type']) =>
  (subMsg: TabMsg): TabsMsg => ({type, data: {subMsg}});
export const makeLikedTabMsg = wrapTabMsg('LIKED_TAB_MSG');
export const makePurchasedTabMsg = wrapTabMsg('PURCHASED_TAB_MSG');
export const makeWishListMsg = wrapTabMsg('WISH_LIST_MSG');

export const msgs = m.messages({
  AUTHORIZATION_STATE_CHANGED: m.payload<boolean>(),
  CHOOSEN_STORE_UPDATED: m.payload('void'),
  ADDRESS_CHANGED: m.payload('void'),
  INTERNET_CHANGED: m.payload<InternetStatus>(),
  FAVORITES_STATE_UPDATED: m.payload('void'),
  ADULT_STATE_UPDATED: m.payload('void'),
  SYNC_CART_ITEMS_MSG: m.payload('void'),

  LIKED_PRODUCTS_LOADED: m.payload<HttpAnswer<ItemsResponse>>(),
  PURCHASED_PRODUCTS_LOADED: m.payload<HttpAnswer<ItemsResponse>>(),
  WISH_LIST_LOADED: m.payload<HttpAnswer<WishListItemsResponse>>(),
  /** Response to the removal of a product from the wishlist, with the SKU of the product. */
  ITEM_REMOVED: m.payload<HttpAnswer<unknown, string>>(),
  /** Runs the effects that waited for the age check. */
  OPEN_PRODUCT_CHECK_ADULT_COMPLETED: m.payload<{readonly extra: Effects}>(),
  /** Adds a dish to the cart, even if its restaurant is closed. */
  PAUSED_MODAL_ADD_TO_CART_PRESS: m.payload<PausedRequest<Effects>>(),
  /** The customer agrees to switch from pickup to delivery. `add` puts the product into the cart. */
  deliveryConfirmed: m.payload<{readonly add: Effects}>(),

  /** Offers of other stores, with the SKU of the product. */
  DATA_RECEIVED: m.payload<HttpAnswer<OffersResponse, string>>(),
  /** With the id of the store to open. */
  OPEN_RETAILER_CHECK_ADULT_COMPLETED: m.payload<{readonly extra: number}>(),
  STORE_SELECTED: m.payload<StoreSelection>(),

  TABS_MSG: m.payload<{readonly static?: unknown; readonly subMsg: TabsMsg}>(),
  OTHERS_RETAILERS_MSG: m.payload<{readonly static?: unknown; readonly subMsg: OtherRetailersMsg}>(),
  SELECT_TAB: m.payload<string>(),
  /** Something navigated to the screen while it was already open. */
  OPENED_AGAIN: m.payload<Flags>(),
  /** The customer pulled to refresh. */
  REFRESH_CURRENT_TAB: m.payload('void'),
  SCREEN_FOCUSED: m.payload('void'),
  ITEM_VIEWED: m.payload<string>(),
  ZERO_SCREEN_BUTTON_CLICK: m.payload('void'),
  LOGIN: m.payload('void'),
  GO_BACK: m.payload('void'),
});
export type Msg = MessageOf<typeof msgs>;

export const makeTabsMsg = (subMsg: TabsMsg) => msgs.TABS_MSG({subMsg});

/** Wraps a message to a tab, so that the screen can dispatch it. */
export const makeMsgForTab = (tab: FavoritesTab, msg: TabMsg) =>
  makeTabsMsg(
    getValueByTab(tab, {liked: makeLikedTabMsg, purchased: makePurchasedTabMsg, wishlist: makeWishListMsg})(
      msg,
    ),
  );
