import type {MessageOf, RemoveSubscriber, Subscriber} from '@lmco/core-runtime';
import {ERROR_NOTIFY_SUBSCRIBER, lateModule, m} from '@lmco/core-runtime';
import type {NoParams} from '@lmco/smodule-navigation';
import type {WaitState} from './state';

export const WaitForOlvaPrimeModal = 'WAIT_FOR_OLVA_PRIME_MODAL';

declare module '@lmco/smodule-navigation' {
  interface ScreenTable {
    readonly [WaitForOlvaPrimeModal]: NoParams;
  }
}

export const msgs = m.messages({
  switchToWaiting: m.payload('void'),
  checkPrimeSubscription: m.payload('void'),
  handleOlvaPrimeInfoStateChange: m.payload('void'),
  notifyAboutSuccessAndClose: m.payload('void'),
  goBack: m.payload('void'),
  subscribeOnStateChange: m.payload<Subscriber>(),
  unsubscribeFromStateChange: m.payload<RemoveSubscriber>(),
  [ERROR_NOTIFY_SUBSCRIBER]: m.payload<RemoveSubscriber>(),
});
export type Msg = MessageOf<typeof msgs>;

/** The wait for a subscription that is paid for, but not active yet. */
export const waitForOlvaPrime = lateModule<Msg, WaitState>('wait-for-olva-prime', 'smodule');
