import type {MessageOf, RemoveSubscriber, Subscriber} from '@lmco/core-runtime';
import {ERROR_NOTIFY_SUBSCRIBER, lateModule, m} from '@lmco/core-runtime';
import type {HttpAnswer} from '@lmco/smodule-http';
import type {OlvaLoyaltyInfo, OlvaLoyaltyUrls} from './server';
import type {State} from './state';

export const msgs = m.messages({
  refetch: m.payload('void'),
  authChanged: m.payload<boolean>(),
  primeInfoChanged: m.payload('void'),
  RECEIVED: m.payload<HttpAnswer<OlvaLoyaltyInfo>>(),
  openDocument: m.payload<keyof OlvaLoyaltyUrls>(),
  subscribeOnStateChange: m.payload<Subscriber>(),
  unsubscribeFromStateChange: m.payload<RemoveSubscriber>(),
  [ERROR_NOTIFY_SUBSCRIBER]: m.payload<RemoveSubscriber>(),
});
export type Msg = MessageOf<typeof msgs>;

/** The texts, pictures and documents with which the app presents the bonus programme. */
export const olvaLoyaltyInfo = lateModule<Msg, State>('olva-loyalty-info', 'smodule');
