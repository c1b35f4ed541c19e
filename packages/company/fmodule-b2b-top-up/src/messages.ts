import type {MessageOf, Result} from '@lmco/core-runtime';
import {m} from '@lmco/core-runtime';
import type {ShareFileError} from '@lmco/effects-share';
import type {FileAnswer} from '@lmco/smodule-downloads';
import type {HttpAnswer} from '@lmco/smodule-http';
import type {LxRequisitesAnswer} from './server';

export const msgs = m.messages({
  TAP_GO_BACK: m.payload('void'),
  TAP_LX_REQUISITES: m.payload('void'),
  TAP_DOWNLOAD_LX_REQUISITES: m.payload('void'),
  TAP_DOWNLOAD_INVOICE: m.payload('void'),
  REFETCH_REQUISITES: m.payload('void'),
  /** With the sum of an invoice. */
  RECEIVE_FILE: m.payload<FileAnswer<number | undefined>>(),
  SHARE_FILE_RESULT: m.payload<Result<unknown, ShareFileError>>(),
  REQUISITE_LONG_PRESS: m.payload<string>(),
  RECEIVE_SEND_INVOICE_STATUS:
    m.payload<HttpAnswer<unknown, {readonly amount: number; readonly email: string}>>(),
  RECEIVE_LX_REQUISITES: m.payload<HttpAnswer<LxRequisitesAnswer>>(),
  SUBMIT_AMOUNT: m.payload<number>(),
  SUBMIT_SEND_BY_EMAIL: m.payload<string>(),
});
export type Msg = MessageOf<typeof msgs>;
