import type {OlvaIdVerifyParams} from '@lmco/core-device';
import type {MessageOf} from '@lmco/core-runtime';
import {lateModule, m} from '@lmco/core-runtime';
import type {LoginNotes} from '@lmco/fmodule-authorization';
import type {HttpAnswer} from '@lmco/smodule-http';
import type {BankVisit} from '../client/bank-page.types';
import type {VisitEnd} from '../client/effects';
import {MODULE_IDS} from '../ids';
import type {OpenedSession} from '../server';
import type {SavingsIdData, State} from './state';

export const msgs = m.messages({
  INIT: m.payload<SavingsIdData>(),
  START_SAVING_ID_AUTH: m.payload<LoginNotes>(),
  SUCCESS_GET_VERIFY_PARAMS: m.payload<OlvaIdVerifyParams>(),
  FAILED_GET_VERIFY_PARAMS: m.payload('void'),
  /** The customer is back from the bank. */
  SAVING_AUTH_PARAMS_RECEIVED: m.payload<VisitEnd>(),
  SAVING_AUTH_SUCCESS: m.payload<{readonly code: string; readonly visit: BankVisit}>(),
  /** Without a reason, the customer just closed the bank's page. */
  SAVING_AUTH_ERROR: m.payload<{readonly reason?: string; readonly notes: LoginNotes}>(),
  PERFORM_FETCH_FINISH: m.payload<HttpAnswer<OpenedSession, LoginNotes>>(),
  SAVING_AUTH_FINISH_ERROR: m.payload<{
    readonly error: {readonly message: string; readonly body?: string};
    readonly notes: LoginNotes;
  }>(),
  NAVIGATE_PHONE_CONFIRMATION: m.payload('void'),
});
export type Msg = MessageOf<typeof msgs>;

export const makeInitSavingsIdModuleMsg = msgs.INIT;

export const bankSignIn = lateModule<Msg, State>(MODULE_IDS.savingId, 'smodule');
export const instanceModuleId = bankSignIn.id;
