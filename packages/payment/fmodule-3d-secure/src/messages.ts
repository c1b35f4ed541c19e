import type {AppStateChange} from '@lmco/core-device';
import type {MessageOf} from '@lmco/core-runtime';
import {m} from '@lmco/core-runtime';
import type {infer as Infer} from '@lmco/core-schema';
import type {OrderHttpSchema} from '@lmco/smodule-current-order';
import type {HttpAnswer} from '@lmco/smodule-http';
import type {ConfirmationAnswer} from './server';

export const msgs = m.messages({
  confirmationReceived: m.payload<HttpAnswer<ConfirmationAnswer>>(),
  /** The bank's page has opened another URL. */
  addressChanged: m.payload<string>(),
  pageFailed: m.payload('void'),
  /** The customer wants to load the bank's page again. */
  reload: m.payload('void'),
  back: m.payload('void'),
  appStateChanged: m.payload<AppStateChange>(),
  checkAgain: m.payload('void'),
  orderReceived: m.payload<HttpAnswer<Infer<typeof OrderHttpSchema.shape>>>(),
});
export type Msg = MessageOf<typeof msgs>;
