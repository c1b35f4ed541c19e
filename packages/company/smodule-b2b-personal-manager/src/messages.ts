import type {MessageOf} from '@lmco/core-runtime';
import {m} from '@lmco/core-runtime';
import type {HttpAnswer} from '@lmco/smodule-http';
import type {PersonalManagerAnswer} from './server';

export type ContactOption = 'email' | 'phone';

export const msgs = m.messages({
  /** Another company may be chosen by now, or the answer was lost the last time. */
  updateDataSignal: m.payload('void'),
  /** The customer looks at the profile again: somebody may have been appointed since. */
  lookAgain: m.payload('void'),
  receivePersonalManager: m.payload<HttpAnswer<PersonalManagerAnswer, {readonly companyId: number}>>(),
  selectContactOption: m.payload<ContactOption>(),
});
export type Msg = MessageOf<typeof msgs>;
