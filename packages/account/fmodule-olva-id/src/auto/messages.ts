import type {MessageOf} from '@lmco/core-runtime';
import {lateModule, m} from '@lmco/core-runtime';
import type {HttpAnswer} from '@lmco/smodule-http';
import {MODULE_IDS} from '../ids';
import type {OpenedSession} from '../server';

export type Flags = {
  /** The whole link unchanged, because only the server can read the customer's data in it. */
  readonly seamlessUri: string;
  /** The screen that the customer wants to open. */
  readonly to?: string;
};

export type State = {
  /** Whether the confirmation has been shown. */
  readonly wasConfirmationShown: boolean;
  readonly isLoading: boolean;
  /** Whether another customer is signed in and would be replaced by the new session. */
  readonly isReplacingCustomer: boolean;
  readonly currentPhone?: string;
};

export const EFinishStatus = {
  /** The customer is already signed in with the bank's id. */
  ALREADY: 'already',
  DECLINED: 'declined',
  FAILED: 'failed',
} as const;
export type EFinishStatus = (typeof EFinishStatus)[keyof typeof EFinishStatus];

export const msgs = m.messages({
  USER_INFO_RECEIVED: m.payload<unknown>(),
  SHEET_FOCUSED: m.payload('void'),
  AUTHORIZE_BY_OLVA_ID: m.payload('void'),
  SESSION_RECEIVED: m.payload<HttpAnswer<OpenedSession>>(),
  /** The customer declines the sign-in. */
  FINALIZE_OLVA_ID_AUTH_STATE: m.payload<Readonly<Record<string, never>>>(),
  FINISH_OLVA_ID_AUTH: m.payload<{readonly status: EFinishStatus}>(),
});
export type Msg = MessageOf<typeof msgs>;

export const makeSheetFocusedMsg = msgs.SHEET_FOCUSED;
export const makeAuthorizeByOlvaIdMsg = msgs.AUTHORIZE_BY_OLVA_ID;
export const makeFinalizeOlvaIdAuthStateMsg = () => msgs.FINALIZE_OLVA_ID_AUTH_STATE({});
export const makeFinishMsg = (status: EFinishStatus) => msgs.FINISH_OLVA_ID_AUTH({status});

export const linkSignIn = lateModule<Msg, State, Flags>(MODULE_IDS.auto, 'smodule');
export const instanceModuleId = linkSignIn.id;
