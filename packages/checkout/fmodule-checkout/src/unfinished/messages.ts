import type {AppStateChange} from '@lmco/core-device';
import type {MessageOf} from '@lmco/core-runtime';
import {m} from '@lmco/core-runtime';
import type {StoredText} from '@lmco/core-storage';
import type {CurrentOrderAnswer} from '@lmco/smodule-current-order';
import type {HttpAnswer} from '@lmco/smodule-http';
import type {InternetStatus} from '@lmco/smodule-net-info';
import type {UnfinishedPayment} from './stored';

/** How often the service was asked about the payment since the customer is back. */
export type Question = {readonly payment: UnfinishedPayment; readonly checks: number};

export const msgs = m.messages({
  storedRead: m.payload<StoredText>(),
  ask: m.payload<Question>(),
  orderReceived: m.payload<HttpAnswer<CurrentOrderAnswer, Question>>(),
  appStateChanged: m.payload<AppStateChange>(),
  internetChanged: m.payload<InternetStatus>(),
  authChanged: m.payload<boolean>(),
  /** A press in the checkout places this order: it leads on by itself. Nothing once it has given up. */
  checkoutPlaces: m.payload<string | undefined>(),
  /** Its page has closed, perhaps before a press came to its end. */
  checkoutLeft: m.payload<boolean>(),
});
export type Msg = MessageOf<typeof msgs>;
