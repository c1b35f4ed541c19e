import type {MessageOf, SpawnAnswer} from '@lmco/core-runtime';
import {m} from '@lmco/core-runtime';
import type {AdsLoaded} from '@lmco/fmodule-ads';
import type {HttpAnswer} from '@lmco/smodule-http';
import type {NotificationRecord, Page, Tabs} from '@lmco/smodule-notifications';

export const msgs = m.messages({
  BACK_PRESS: m.payload('void'),
  READ_NOTIFICATIONS: m.payload('void'),
  PROMO_VIEWED: m.payload('void'),
  PROMO_PRESS: m.payload('void'),
  NOTIFICATION_CLICKED: m.payload<NotificationRecord>(),
  LOAD_TYPES: m.payload('void'),
  SELECT_TAB: m.payload<string>(),
  SCREEN_FOCUSED: m.payload('void'),
  REFRESH_LIST: m.payload('void'),
  LOAD_MORE: m.payload('void'),
  /** `extra` is the tab that the request was for. */
  RECEIVE_NOTIFICATIONS: m.payload<HttpAnswer<Page, string>>(),

  RECEIVE_TYPES: m.payload<HttpAnswer<Tabs>>(),
  READ_FINISHED: m.payload<HttpAnswer<unknown>>(),
  AUTH_CHANGED: m.payload<boolean>(),
  PUSH_RECEIVED: m.payload<unknown>(),
  CONSENTS_BANNER_SPAWNED: m.payload<SpawnAnswer>(),
  PROMO_BANNER_SPAWNED: m.payload<SpawnAnswer>(),
  PROMO_BANNER_LOADED: m.payload<AdsLoaded>(),
});
export type Msg = MessageOf<typeof msgs>;

export const backPressMsg = msgs.BACK_PRESS;
export const readNotificationsMsg = msgs.READ_NOTIFICATIONS;
export const promoViewed = msgs.PROMO_VIEWED;
export const promoPress = msgs.PROMO_PRESS;
export const makeNotificationClickedMsg = msgs.NOTIFICATION_CLICKED;
export const loadTypesMsg = msgs.LOAD_TYPES;
export const makeSelectTabMsg = msgs.SELECT_TAB;
export const screenFocusedMsg = msgs.SCREEN_FOCUSED;
export const refreshListMsg = msgs.REFRESH_LIST;
export const loadMoreMsg = msgs.LOAD_MORE;
