import type {AppStateChange} from '@lmco/core-device';
import type {MessageOf} from '@lmco/core-runtime';
import {m} from '@lmco/core-runtime';
import type {infer as Infer} from '@lmco/core-schema';
import type {OrderHttpSchema} from '@lmco/smodule-current-order';
import type {HttpAnswer} from '@lmco/smodule-http';
import type {InstallmentStatus} from '../status';

export const msgs = m.messages({
  /** The bank has sent the customer back to the app by a link. */
  modalClosed: m.payload('void'),
  /** The bank's page has opened another URL. */
  checkUrl: m.payload<string>(),
  pageFailed: m.payload('void'),
  reload: m.payload('void'),
  back: m.payload('void'),
  openAgain: m.payload('void'),
  appStateChanged: m.payload<AppStateChange>(),
  checkAgain: m.payload('void'),
  bnplStatusReceived: m.payload<HttpAnswer<InstallmentStatus>>(),
  /** Whether the server has already placed the order while the bank is still deciding. */
  orderSeen: m.payload<HttpAnswer<Infer<typeof OrderHttpSchema.shape>>>(),
  shipmentStateReceived: m.payload<HttpAnswer<Infer<typeof OrderHttpSchema.shape>>>(),
});
export type Msg = MessageOf<typeof msgs>;
