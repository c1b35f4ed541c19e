import type {AppStateChange} from '@lmco/core-device';
import type {Effects, MessageOf, RemoveSubscriber} from '@lmco/core-runtime';
import {lateModule, m} from '@lmco/core-runtime';
import type {HttpAnswer} from '@lmco/smodule-http';
import type {InternetStatus} from '@lmco/smodule-net-info';
import type {OrderStateAnswer} from './server';
import type {OrderSubscriber, State} from './state';

export type PollingRequest = {
  readonly orderNumber: string;
  /** The state that the caller already knows. Subscribers are notified only of a different one. */
  readonly state?: string | null | undefined;
  /** The order has just been placed. It is followed to its end, even without subscribers. */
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

/** Polls the state of placed orders for all modules that need it. */
export const orderPolling = lateModule<Msg, State>('smodule-order-polling', 'smodule');
export const {id: smoduleOrderPollingModuleId} = orderPolling;
