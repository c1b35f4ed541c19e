import type {MessageOf} from '@lmco/core-runtime';
import {m} from '@lmco/core-runtime';
import type {HttpAnswer} from '@lmco/smodule-http';
import type {DeletionCode} from './server';
import type {SentCode} from './state';

export const msgs = m.messages({
  GoBack: m.payload('void'),
  SentCodeRecalled: m.payload<SentCode>(),
  ConfirmDelete: m.payload('void'),
  CancelDelete: m.payload('void'),
  DeleteCodeRequested: m.payload<HttpAnswer<DeletionCode>>(),
  ResendCode: m.payload('void'),
  CodeChanged: m.payload<string>(),
  /** Sends the entered code. */
  RemoveProfile: m.payload('void'),
  RemoveProfileComplete: m.payload<HttpAnswer>(),
});
export type Msg = MessageOf<typeof msgs>;
