import type {MessageOf} from '@lmco/core-runtime';
import {m} from '@lmco/core-runtime';
import type {HttpAnswer} from '@lmco/smodule-http';
import type {CompanyEdmStatusesAnswer} from './server';
import type {Branches} from './state';

/** Whose branches they are: another company may be chosen by the time of the answer. */
export type AboutCompany = {readonly companyId: number};

export const msgs = m.messages({
  companyChanged: m.payload('void'),
  /** The customer asks how it stands now. */
  refresh: m.payload('void'),
  receiveStatuses: m.payload<HttpAnswer<CompanyEdmStatusesAnswer, AboutCompany>>(),
  /** A page has read them anew. */
  updateDataSignal: m.payload<AboutCompany & {readonly branches: Branches}>(),
});
export type Msg = MessageOf<typeof msgs>;
