import type {AppStateChange} from '@lmco/core-device';
import type {Effects, MessageOf, RemoveSubscriber} from '@lmco/core-runtime';
import {lateModule, m} from '@lmco/core-runtime';
import type {HttpAnswer} from '@lmco/smodule-http';
import type {InternetStatus} from '@lmco/smodule-net-info';
import type {OrderStateAnswer} from './server';
import type {OrderSubscriber, State} from './state';

export type PollingRequest = {
  readonly orderNumber: string;
  /** What the caller has read of the order: news come only of another state. */
  readonly state?: string | null | undefined;
  /** It has only just been placed. Then its end is waited for, whether or not somebody subscribes. */
  readonly isNew?: boolean;
};

export type OrderCompletedEffects = {readonly orderNumber: string; readonly effects: Effects};

export const msgs = m.messages({
  startPolling: m.payload<PollingRequest>(),
  fetchOrderState: m.payload<{readonly orderNumber: string}>(),
  resultOrderState: m.payload<HttpAnswer<OrderStateAnswer, string>>(),
  saveOrderCompletedEffects: m.payload<OrderCompletedEffects>(),
  subscribe: m.payload<OrderSubscriber>(),
  unsubscribe: m.payload<RemoveSubscriber>(),
  authChanged: m.payload<boolean>(),
  appStateChanged: m.payload<AppStateChange>(),
  internetChanged: m.payload<InternetStatus>(),
});
export type Msg = MessageOf<typeof msgs>;

/** Asks how placed orders are doing, for all who want to know. */
export const orderPolling = lateModule<Msg, State>('smodule-order-polling', 'smodule');
export const {id: smoduleOrderPollingModuleId} = orderPolling;
