import type {MessageOf, RemoveSubscriber, Subscriber} from '@lmco/core-runtime';
import {m} from '@lmco/core-runtime';
import type {StoredText} from '@lmco/core-storage';
import type {BannerConfig, BannerEvent} from './state';

export const msgs = m.messages({
  CURRENT_ORDER_CHANGED: m.payload<unknown>(),
  AUTHORIZATION_CHANGED: m.payload<unknown>(),
  SET_BANNER_CONFIG: m.payload<BannerConfig | undefined>(),
  RECEIVE_FIRST_BANNER_VIEW_TIMESTAMP: m.payload<StoredText>(),
  TICK_TIMER: m.payload('void'),
  BANNER_VIEWED: m.payload<{readonly promocode: string}>(),
  BANNER_PRESSED: m.payload<{readonly promocode: string}>(),
  BANNER_CLOSED: m.payload<{readonly promocode: string}>(),
  ADD_SUBSCRIBER: m.payload<{readonly event: BannerEvent; readonly subscriber: Subscriber}>(),
  REMOVE_SUBSCRIBER: m.payload<RemoveSubscriber & {readonly event?: BannerEvent}>(),
});
export type Msg = MessageOf<typeof msgs>;

export const makeCurrentOrderChanged = () => msgs.CURRENT_ORDER_CHANGED(undefined);
export const makeAuthorizationChanged = msgs.AUTHORIZATION_CHANGED;
export const makeSetBannerConfig = msgs.SET_BANNER_CONFIG;
export const makeReceiveFirstBannerViewTimestamp = msgs.RECEIVE_FIRST_BANNER_VIEW_TIMESTAMP;
export const makeTickTimer = msgs.TICK_TIMER;
export const makePromocodeTimeredBannerViewed = msgs.BANNER_VIEWED;
export const makePromocodeTimeredBannerPressed = msgs.BANNER_PRESSED;
export const makePromocodeTimeredBannerClosed = msgs.BANNER_CLOSED;
export const makeAddSubscriberMsg = msgs.ADD_SUBSCRIBER;
export const makeRemoveSubscriberMsg = msgs.REMOVE_SUBSCRIBER;
