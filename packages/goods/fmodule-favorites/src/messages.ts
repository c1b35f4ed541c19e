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

/** What each of the three lists hears. Products go by their ids, shops by those of their retailers. */
export const tabMsgs = m.messages({
  OPEN_PRODUCT: m.payload<string>(),
  OPEN_SIMILAR: m.payload<string>(),
  /** By the product's code. */
  OPEN_OTHER_STORES: m.payload<string>(),
  ADD_ONE_TO_CART: m.payload<string>(),
  REMOVE_ONE_FROM_CART: m.payload<string>(),
  TOGGLE_LIKE: m.payload<string>(),
  /** Another wish is to be found. */
  ADD_ITEM: m.payload('void'),
  /** Takes a product out of the wishlist. */
  REMOVE_ITEM: m.payload<string>(),
  /** Gives the wishlist's link away. */
  SHARE: m.payload('void'),

  GET_ITEMS: m.payload('void'),
  FETCH_MORE: m.payload('void'),

  OPEN_FILTERS: m.payload('void'),
  /** The screen of the filters has gone, whichever way. */
  CLOSE_FILTERS: m.payload('void'),
  TOGGLE_FILTER: m.payload<number>(),
  REMOVE_FILTER: m.payload<number>(),
  RESET_FILTERS: m.payload('void'),
  /** The goods of all shops again. */
  SHOW_ALL: m.payload('void'),
  /** Only those of these shops. */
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

const wrap =
  (type: TabsMsg['type']) =>
  (subMsg: TabMsg): TabsMsg => ({type, data: {subMsg}});
export const makeLikedTabMsg = wrap('LIKED_TAB_MSG');
export const makePurchasedTabMsg = wrap('PURCHASED_TAB_MSG');
export const makeWishListMsg = wrap('WISH_LIST_MSG');

export const msgs = m.messages({
  AUTHORIZATION_STATE_CHANGED: m.payload<boolean>(),
  CHOOSEN_STORE_UPDATED: m.payload('void'),
  /** The order goes to another place now. */
  PLACE_CHANGED: m.payload('void'),
  INTERNET_CHANGED: m.payload<InternetStatus>(),
  FAVORITES_STATE_UPDATED: m.payload('void'),
  ADULT_STATE_UPDATED: m.payload('void'),
  SYNC_CART_ITEMS_MSG: m.payload('void'),

  LIKED_PRODUCTS_LOADED: m.payload<HttpAnswer<ItemsResponse>>(),
  PURCHASED_PRODUCTS_LOADED: m.payload<HttpAnswer<ItemsResponse>>(),
  WISH_LIST_LOADED: m.payload<HttpAnswer<WishListItemsResponse>>(),
  /** With the code of the product that was to leave the wishlist. */
  ITEM_REMOVED: m.payload<HttpAnswer<unknown, string>>(),
  /** Goes on with what the age was asked for. */
  OPEN_PRODUCT_CHECK_ADULT_COMPLETED: m.payload<{readonly extra: Effects}>(),
  /** Puts a dish into the cart, though its restaurant may be closed. */
  PAUSED_MODAL_ADD_TO_CART_PRESS: m.payload<PausedRequest<Effects>>(),
  /** The customer agrees that the order is brought; with what puts the product into it. */
  deliveryConfirmed: m.payload<{readonly add: Effects}>(),

  /** Other shops' offers, with the code of the product that they are for. */
  DATA_RECEIVED: m.payload<HttpAnswer<OffersResponse, string>>(),
  /** With the store to open. */
  OPEN_RETAILER_CHECK_ADULT_COMPLETED: m.payload<{readonly extra: number}>(),
  STORE_SELECTED: m.payload<StoreSelection>(),

  TABS_MSG: m.payload<{readonly static?: unknown; readonly subMsg: TabsMsg}>(),
  OTHERS_RETAILERS_MSG: m.payload<{readonly static?: unknown; readonly subMsg: OtherRetailersMsg}>(),
  SELECT_TAB: m.payload<string>(),
  /** The screen was there already when somebody opened it. */
  OPENED_AGAIN: m.payload<Flags>(),
  /** Pulled by the customer. */
  REFRESH_CURRENT_TAB: m.payload('void'),
  /** The customer is back on the screen. */
  SCREEN_FOCUSED: m.payload('void'),
  ITEM_VIEWED: m.payload<string>(),
  ZERO_SCREEN_BUTTON_CLICK: m.payload('void'),
  LOGIN: m.payload('void'),
  GO_BACK: m.payload('void'),
});
export type Msg = MessageOf<typeof msgs>;

export const makeTabsMsg = (subMsg: TabsMsg) => msgs.TABS_MSG({subMsg});

/** A tab's message, ready for the screen. */
export const toTab = (tab: FavoritesTab, msg: TabMsg) =>
  makeTabsMsg(
    getValueByTab(tab, {liked: makeLikedTabMsg, purchased: makePurchasedTabMsg, wishlist: makeWishListMsg})(
      msg,
    ),
  );
