/*
 * Lists the messages of profile removal: what the customer does, and the two answers of the
 * service. Those answers arrive as raw HTTP results, which the module has to check itself.
 */
import type {MessageOf} from '@lmco/core-runtime';
import {m} from '@lmco/core-runtime';
import type {HttpAnswer} from '@lmco/smodule-http';
import type {DeletionCode} from './server';

export const msgs = m.messages({
  GoBack: m.payload('void'),
  ConfirmDelete: m.payload('void'),
  CancelDelete: m.payload('void'),
  DeleteCodeRequested: m.payload<HttpAnswer<DeletionCode>>(),
  ResendCode: m.payload('void'),
  /** Carries the code from the message. */
  RemoveProfile: m.payload<string>(),
  RemoveProfileComplete: m.payload<HttpAnswer>(),
});
export type Msg = MessageOf<typeof msgs>;
