import type {MessageOf} from '@lmco/core-runtime';
import {lateModule, m} from '@lmco/core-runtime';
import type {HttpAnswer} from '@lmco/smodule-http';
import {MODULE_IDS} from '../ids';
import type {OpenedSession} from '../server';

export type Flags = {
  /** The whole link as it came: only the service can read what it says of the customer. */
  readonly seamlessUri: string;
  /** Where in the app the customer wants to go. */
  readonly to?: string;
};

export type State = {
  /** Whether the customer has been asked. */
  readonly isAsked: boolean;
  readonly isLoading: boolean;
  /** Somebody is signed in, whom the new session would replace. */
  readonly isReplacing: boolean;
  readonly currentPhone?: string;
};

export const EFinishStatus = {
  /** The customer came signed in with the bank's id. */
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
  /** The customer doesn't want to sign in so. */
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
