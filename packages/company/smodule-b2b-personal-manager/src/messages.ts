import type {MessageOf} from '@lmco/core-runtime';
import {m} from '@lmco/core-runtime';
import type {HttpAnswer} from '@lmco/smodule-http';
import type {PersonalManagerAnswer} from './server';

export type ContactOption = 'email' | 'phone';

export const msgs = m.messages({
  /** Another company may be chosen by now, or the last response was lost. */
  updateDataSignal: m.payload('void'),
  /** The customer has returned to the profile, and the company may have got a manager since. */
  reloadManager: m.payload('void'),
  receivePersonalManager: m.payload<HttpAnswer<PersonalManagerAnswer, {readonly companyId: number}>>(),
  selectContactOption: m.payload<ContactOption>(),
});
export type Msg = MessageOf<typeof msgs>;
