import type {MessageOf} from '@lmco/core-runtime';
import {m} from '@lmco/core-runtime';
import type {StoredText} from '@lmco/core-storage';
import type {CompanyDocumentsAnswer} from '@lmco/smodule-company-requisites';
import type {HttpAnswer} from '@lmco/smodule-http';
import type {CompanyEdmStatusesAnswer} from '../server';

export const msgs = m.messages({
  receiveCompanyDocument: m.payload<HttpAnswer<CompanyDocumentsAnswer>>(),
  receiveEdmStatuses: m.payload<HttpAnswer<CompanyEdmStatusesAnswer>>(),
  receiveRejectedState: m.payload<StoredText>(),
  updateRejectedState: m.payload<readonly number[]>(),
  /** No other bottom sheet is open, and the company's profile is visible. */
  popUpAllowed: m.payload('void'),
  tapConnectEdm: m.payload('void'),
  tapConnectLater: m.payload('void'),
  tapCloseModal: m.payload('void'),
  offerScreenOpened: m.payload('void'),
});
export type Msg = MessageOf<typeof msgs>;
