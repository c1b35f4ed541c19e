import type {MessageOf} from '@lmco/core-runtime';
import {m} from '@lmco/core-runtime';
import type {HttpAnswer} from '@lmco/smodule-http';
import type {FieldValue} from './answers';
import type {LeadFormAnswer} from './server';

export const msgs = m.messages({
  REQUEST_ADS_LEAD_FORM: m.payload('void'),
  formReceived: m.payload<HttpAnswer<LeadFormAnswer>>(),
  ADS_LEAD_FORM_VIEWED: m.payload('void'),
  ADS_LEAD_FORM_CLOSED: m.payload('void'),
  questionAnswered: m.payload<{readonly questionId: string; readonly value: FieldValue}>(),
  OPEN_SELECT_COMPONENT_LIST: m.payload<{readonly questionId: string}>(),
  OPEN_MULTISELECT_COMPONENT_LIST: m.payload<{readonly questionId: string}>(),
  optionListClosed: m.payload('void'),
  CONSENT_AND_PRIVACY_CHECKED: m.payload<boolean>(),
  ACCEPT_ADVERTISING_NEWSLETTER_CHECKED: m.payload<boolean>(),
  SEND_FORM: m.payload('void'),
  formSent: m.payload<HttpAnswer<unknown>>(),
  /** A link of the advertiser. */
  linkPressed: m.payload<{readonly url: string}>(),
});
export type Msg = MessageOf<typeof msgs>;
