import type {MessageOf} from '@lmco/core-runtime';
import {m} from '@lmco/core-runtime';
import type {HttpAnswer} from '@lmco/smodule-http';
import type {CompanyEdmStatusesAnswer} from './server';
import type {Branches} from './state';

/** The company that the branches belong to. Another one may be chosen when the response arrives. */
export type WithCompanyId = {readonly companyId: number};

export const msgs = m.messages({
  companyChanged: m.payload('void'),
  /** Sent when the customer refreshes the profile. */
  refresh: m.payload('void'),
  receiveStatuses: m.payload<HttpAnswer<CompanyEdmStatusesAnswer, WithCompanyId>>(),
  /** Another module has loaded newer branches. */
  updateDataSignal: m.payload<WithCompanyId & {readonly branches: Branches}>(),
});
export type Msg = MessageOf<typeof msgs>;
