import type {MessageOf, RemoveSubscriber, Subscriber} from '@lmco/core-runtime';
import {ERROR_NOTIFY_SUBSCRIBER, lateModule, m} from '@lmco/core-runtime';
import type {HttpAnswer} from '@lmco/smodule-http';
import type {OlvaPrimeSubscriptionAnswer} from './server';
import type {OlvaPrimePublicState, State} from './state';

export const msgs = m.messages({
  refetch: m.payload('void'),
  authChanged: m.payload<boolean>(),
  PRIME_INFO_RECEIVED: m.payload<HttpAnswer<OlvaPrimeSubscriptionAnswer>>(),
  subscribeOnStateChange: m.payload<Subscriber>(),
  unsubscribeFromStateChange: m.payload<RemoveSubscriber>(),
  [ERROR_NOTIFY_SUBSCRIBER]: m.payload<RemoveSubscriber>(),
});
export type Msg = MessageOf<typeof msgs>;

/** Whether the customer has the paid subscription, its tier, and its end. */
export const olvaPrimeInfo = lateModule<Msg, OlvaPrimePublicState, undefined, State>(
  'olva-prime-info',
  'smodule',
);
