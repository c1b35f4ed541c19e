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
  /** The page that manages the subscription opens in the in-app browser or in another app. */
  browserChanged: m.payload<BrowserStatus>(),
  appStateChanged: m.payload<AppStateChange>(),
  /**
   * The offer has become visible, for the first time or again. The payload is the place where it was opened.
   */
  primeInfoModalOpened: m.payload<string | undefined>(),
  pressAction: m.payload('void'),
  /** The payload is the link of the benefit. */
  pressInfo: m.payload<string>(),
  close: m.payload('void'),
});
export type Msg = MessageOf<typeof msgs>;

export const olvaPrimeModal = multiModule<Msg, State>('fmodule-olva-prime');
