import type {MessageOf} from '@lmco/core-runtime';
import {m} from '@lmco/core-runtime';
import type {HttpAnswer} from '@lmco/smodule-http';
import type {ServiceRateAnswer} from './server';

export const msgs = m.messages({
  /** Contains the number of its shipment. */
  RateReceived: m.payload<HttpAnswer<ServiceRateAnswer, string>>(),
  ReloadPressed: m.payload('void'),
  CloseModal: m.payload('void'),
});
export type Msg = MessageOf<typeof msgs>;

export const makeReloadPressedMsg = msgs.ReloadPressed;
export const closeModalMsg = msgs.CloseModal();
