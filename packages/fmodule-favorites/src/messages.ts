/*
 * Defines what the favourites screen can be told and how a tab's message reaches it. A message is
 * wrapped twice: first in one that names the tab, then in TABS_MSG, which the runtime delivers to
 * the screen's module. Reading it back therefore takes two steps through subMsg.
 */
import type {WrapperMessage} from '@lmco/core-runtime';
import {m} from '@lmco/core-runtime';

/** Of the messages of the tabs' own modules, those that concern the whole screen. */
export const LikedMsgType = {
  OPEN_OTHER_STORES: 'OPEN_OTHER_STORES',
  ADD_ONE_TO_CART: 'ADD_ONE_TO_CART',
} as const;
export const PurchasedMsgType = LikedMsgType;
export const WishListMsgType = {
  ...LikedMsgType,
  OPEN_PRODUCT: 'OPEN_PRODUCT',
  ADD_ITEM: 'ADD_ITEM',
} as const;

export type TabMsg =
  | {readonly type: 'OPEN_OTHER_STORES' | 'ADD_ONE_TO_CART' | 'OPEN_PRODUCT'; readonly data: string}
  | {readonly type: 'ADD_ITEM'; readonly data: unknown};

/** Each tab's messages come in a wrapper that names the tab. */
export const TabsMsgType = {
  LIKED_TAB_MSG: 'LIKED_TAB_MSG',
  PURCHASED_TAB_MSG: 'PURCHASED_TAB_MSG',
  WISH_LIST_MSG: 'WISH_LIST_MSG',
} as const;
export type TabsMsg = WrapperMessage<keyof typeof TabsMsgType, unknown, TabMsg>;

/**
 * The tab's name is fixed first and the message comes later, so each maker below is a plain
 * function of one message.
 */
const wrap =
  (type: TabsMsg['type']) =>
  (subMsg: TabMsg): TabsMsg => ({type, data: {subMsg}});
export const makeLikedTabMsg = wrap('LIKED_TAB_MSG');
export const makePurchasedTabMsg = wrap('PURCHASED_TAB_MSG');
export const makeWishListMsg = wrap('WISH_LIST_MSG');

export const msgs = m.messages({
  AUTHORIZATION_STATE_CHANGED: m.payload<boolean>(),
  CHOOSEN_STORE_UPDATED: m.payload('void'),
  FAVORITES_STATE_UPDATED: m.payload('void'),
  ADULT_STATE_UPDATED: m.payload('void'),
  SYNC_ITEMS_MSG: m.payload<unknown>(),
  SYNC_CART_ITEMS_MSG: m.payload<unknown>(),
  TABS_MSG: m.payload<{readonly static?: unknown; readonly subMsg: TabsMsg}>(),
});
/**
 * For a liked product '1' the whole is TABS_MSG, holding LIKED_TAB_MSG, holding ADD_ONE_TO_CART
 * with '1'.
 */
export const makeTabsMsg = (subMsg: TabsMsg) => msgs.TABS_MSG({subMsg});
