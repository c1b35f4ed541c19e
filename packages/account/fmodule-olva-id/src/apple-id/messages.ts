import type {AnswerType, MessageOf} from '@lmco/core-runtime';
import {e, lateModule, m} from '@lmco/core-runtime';
import type {LoginNotes} from '@lmco/fmodule-authorization';
import type {HttpAnswer} from '@lmco/smodule-http';
import {MODULE_IDS} from '../ids';
import type {OpenedSession} from '../server';

export const AppleIdAuthState = {
  INIT: 'INIT',
  APPLE_LOADING: 'APPLE_LOADING',
  APPLE_LOADED: 'APPLE_LOADED',
  /** Sign-in with Apple is available on this phone. */
  READY: 'READY',
  APPLE_FAILED: 'APPLE_FAILED',
} as const;

export type State = {
  readonly type: (typeof AppleIdAuthState)[keyof typeof AppleIdAuthState];
  readonly data?: LoginNotes;
};

export type AppleAnswer = {readonly code: string; readonly firstName?: string; readonly lastName?: string};
export type AppleRefusal = {
  readonly error: {readonly message: string; readonly body?: string};
  /** Whether the customer cancelled, so that no error is shown. */
  readonly isCancelled?: boolean;
};

export const msgs = m.messages({
  START_APPLE_ID_AUTH: m.payload<LoginNotes>(),
  FETCH_APPLE_AUTH_PARAMS_LOADED: m.payload<{readonly isAvailable: boolean}>(),
  APPLE_AUTH_SUCCESS: m.payload<AppleAnswer>(),
  APPLE_AUTH_ERROR: m.payload<AppleRefusal>(),
  PERFORM_FETCH_FINISH: m.payload<HttpAnswer<OpenedSession>>(),
  APPLE_AUTH_FINISH_ERROR: m.payload<AppleRefusal['error']>(),
  NAVIGATE_PHONE_CONFIRMATION: m.payload('void'),
});
export type Msg = MessageOf<typeof msgs>;

export const MsgType = {
  START_APPLE_ID_AUTH: msgs.START_APPLE_ID_AUTH.type,
  FETCH_APPLE_AUTH_PARAMS_LOADED: msgs.FETCH_APPLE_AUTH_PARAMS_LOADED.type,
  APPLE_AUTH_SUCCESS: msgs.APPLE_AUTH_SUCCESS.type,
  APPLE_AUTH_ERROR: msgs.APPLE_AUTH_ERROR.type,
  PERFORM_FETCH_FINISH: msgs.PERFORM_FETCH_FINISH.type,
  APPLE_AUTH_FINISH_ERROR: msgs.APPLE_AUTH_FINISH_ERROR.type,
  NAVIGATE_PHONE_CONFIRMATION: msgs.NAVIGATE_PHONE_CONFIRMATION.type,
} as const;

export const effects = e.effects(
  {
    appleIdAuth: e.payload<{
      readonly successMsg: AnswerType<AppleAnswer>;
      readonly errorMsg: AnswerType<AppleRefusal>;
    }>(),
    fetchAppleAuthParams: e.payload<{readonly resultMsg: AnswerType<{readonly isAvailable: boolean}>}>(),
  },
  'smodule-authorization',
);

/** Opens the sign-in with Apple. */
export const makeAppleIdAuthEffect = (
  successMsg: AnswerType<AppleAnswer>,
  errorMsg: AnswerType<AppleRefusal>,
) => effects.appleIdAuth({successMsg, errorMsg});

export const appleSignIn = lateModule<Msg, State>(MODULE_IDS.appleId, 'smodule');
export const instanceModuleId = appleSignIn.id;
