import type {AppStateChange} from '@lmco/core-device';
import type {MessageOf, MissingTarget, RemoveSubscriber, Result, Subscriber} from '@lmco/core-runtime';
import {ERROR_NOTIFY_SUBSCRIBER, m} from '@lmco/core-runtime';
import type {ShipAddress} from '@lmco/core-utils';
import type {RestaurantChoice} from '@lmco/fmodule-restaurants';
import type {HttpAnswer} from '@lmco/smodule-http';
import type {InternetStatus} from '@lmco/smodule-net-info';
import type {RestaurantOrderedAnswer} from './server';

/** A card that has become visible, with its position in the list. */
export type SeenRestaurant = {readonly id: string; readonly index: number};

export const msgs = m.messages({
  SUBSCRIBE_SHELF_LIST: m.payload<Subscriber>(),
  UNSUBSCRIBE_SHELF_LIST: m.payload<RemoveSubscriber>(),
  [ERROR_NOTIFY_SUBSCRIBER]: m.payload<MissingTarget>(),
  REFRESH_SHELF_LIST: m.payload('void'),
  VIEWABLE_SHELF_LIST_ITEMS_CHANGED: m.payload<readonly SeenRestaurant[]>(),
  NAVIGATE_TO_LIST_PRESS: m.payload('void'),

  ORDERED_LIST_CARD_PRESS: m.payload<{readonly id: string}>(),
  PAUSED_RESTAURANT_CONTINUED: m.payload<{readonly extra?: RestaurantChoice}>(),
  RESTAURANT_OPENED: m.payload<Result<unknown, unknown>>(),
  ORDERED_LIST_LOAD_MORE: m.payload('void'),
  ORDERED_LIST_REFRESH: m.payload('void'),
  ORDERED_LIST_RESTART: m.payload('void'),
  ORDERED_LIST_FOCUS_STATE_CHANGED: m.payload<{readonly isFocused: boolean}>(),
  GO_BACK: m.payload('void'),

  ORDERED_LIST_RECEIVED: m.payload<HttpAnswer<RestaurantOrderedAnswer>>(),
  ADDRESS_CHANGED: m.payload<ShipAddress | null>(),
  APP_STATE_CHANGED: m.payload<AppStateChange>(),
  INTERNET_CHANGED: m.payload<InternetStatus>(),
});
export type Msg = MessageOf<typeof msgs>;

export const makeSubscribeShelfListMsg = msgs.SUBSCRIBE_SHELF_LIST;
export const makeUnsubscribeShelfListMsg = msgs.UNSUBSCRIBE_SHELF_LIST;
export const goBackMsg = msgs.GO_BACK();
export const makeRestaurantCardPressMsg = msgs.ORDERED_LIST_CARD_PRESS;
export const makeNavigateToListPressMsg = msgs.NAVIGATE_TO_LIST_PRESS;
export const refreshShelfListMsg = msgs.REFRESH_SHELF_LIST();
export const makeViewableShelfListItemsChangedMsg = msgs.VIEWABLE_SHELF_LIST_ITEMS_CHANGED;
export const loadMoreMsg = msgs.ORDERED_LIST_LOAD_MORE();
export const refreshMsg = msgs.ORDERED_LIST_REFRESH();
export const restartMsg = msgs.ORDERED_LIST_RESTART();
export const makeOrderedListFocusStateChangedMsg = msgs.ORDERED_LIST_FOCUS_STATE_CHANGED;
