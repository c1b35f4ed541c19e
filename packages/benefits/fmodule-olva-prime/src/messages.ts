import type {AppStateChange} from '@lmco/core-device';
import type {MessageOf} from '@lmco/core-runtime';
import {m, multiModule} from '@lmco/core-runtime';
import type {BrowserStatus} from '@lmco/smodule-browser';
import type {HttpAnswer} from '@lmco/smodule-http';
import type {ModalContent} from './server';
import type {State} from './state';

export const msgs = m.messages({
  contentReceived: m.payload<HttpAnswer<ModalContent>>(),
  primeInfoChanged: m.payload('void'),
  partnersChanged: m.payload('void'),
  retry: m.payload('void'),
  /** The page on which the subscription is managed opens over the app, or in another one. */
  browserChanged: m.payload<BrowserStatus>(),
  appStateChanged: m.payload<AppStateChange>(),
  /** The customer sees the offer, or comes back to it; with the place from where it was opened. */
  primeInfoModalOpened: m.payload<string | undefined>(),
  pressAction: m.payload('void'),
  /** With the link of a benefit. */
  pressInfo: m.payload<string>(),
  close: m.payload('void'),
});
export type Msg = MessageOf<typeof msgs>;

export const olvaPrimeModal = multiModule<Msg, State>('fmodule-olva-prime');
