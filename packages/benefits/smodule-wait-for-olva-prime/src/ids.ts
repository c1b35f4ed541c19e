import type {MessageOf, RemoveSubscriber, Subscriber} from '@lmco/core-runtime';
import {ERROR_NOTIFY_SUBSCRIBER, lateModule, m} from '@lmco/core-runtime';
import type {StoredText} from '@lmco/core-storage';
import type {HttpAnswer} from '@lmco/smodule-http';
import type {NoParams} from '@lmco/smodule-navigation';
import type {AppliedAttach, AttachQuery} from './server';
import type {WaitState} from './state';

export const WaitForOlvaPrimeModal = 'WAIT_FOR_OLVA_PRIME_MODAL';

declare module '@lmco/smodule-navigation' {
  interface ScreenTable {
    readonly [WaitForOlvaPrimeModal]: NoParams;
  }
}

export const msgs = m.messages({
  storedRead: m.payload<StoredText>(),
  authChanged: m.payload<boolean>(),
  /** With what the payment page sent back: by it the subscription is attached. */
  switchToWaiting: m.payload<AttachQuery>(),
  checkPrimeSubscription: m.payload('void'),
  attachAnswered: m.payload<HttpAnswer<AppliedAttach>>(),
  handleOlvaPrimeInfoStateChange: m.payload('void'),
  notifyAboutSuccessAndClose: m.payload('void'),
  goBack: m.payload('void'),
  subscribeOnStateChange: m.payload<Subscriber>(),
  unsubscribeFromStateChange: m.payload<RemoveSubscriber>(),
  [ERROR_NOTIFY_SUBSCRIBER]: m.payload<RemoveSubscriber>(),
});
export type Msg = MessageOf<typeof msgs>;

/** A subscription that is paid for and not active yet. */
export const waitForOlvaPrime = lateModule<Msg, WaitState>('wait-for-olva-prime', 'smodule');

/** Under which the device keeps what was paid for: a restart must not forget it, and offer another subscription. */
export const STORED = 'wait-for-olva-prime/QUERY';
