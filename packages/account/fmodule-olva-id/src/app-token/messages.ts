import type {OlvaIdVerifyParams} from '@lmco/core-device';
import type {MessageOf} from '@lmco/core-runtime';
import {lateModule, m} from '@lmco/core-runtime';
import type {HttpAnswer} from '@lmco/smodule-http';
import type {UserInfo} from '@lmco/smodule-user-info';
import type {VisitEnd} from '../client/effects';
import {MODULE_IDS} from '../ids';
import type {OpenedSession} from '../server';

export const EState = {INIT: 'INIT', CHECKED_STATE: 'CHECKED_STATE'} as const;

export type State = {
  readonly type: (typeof EState)[keyof typeof EState];
  readonly data: {readonly isAppTokenChecked: boolean; readonly isAuthorized: boolean};
};

export const makeInitState = (): State => ({
  type: EState.INIT,
  data: {isAppTokenChecked: false, isAuthorized: false},
});

export const makeCheckedState = (state: State): State => ({
  type: EState.CHECKED_STATE,
  data: {...state.data, isAppTokenChecked: true},
});

export const makeUpdateAuthorization = (state: State, isAuthorized: boolean): State => ({
  ...state,
  data: {...state.data, isAuthorized},
});

export const msgs = m.messages({
  /** The app's token from the bank's SDK, or an empty string. */
  checkAppTokenResultReceived: m.payload<string>(),
  successGetVerifyParams: m.payload<OlvaIdVerifyParams>(),
  savingAuthParamsReceived: m.payload<VisitEnd>(),
  updateAuthorization: m.payload<boolean>(),
  userInfoUpdated: m.payload<UserInfo>(),
  sessionReceived: m.payload<HttpAnswer<OpenedSession>>(),
});
export type Msg = MessageOf<typeof msgs>;

export const appToken = lateModule<Msg, State>(MODULE_IDS.appToken, 'smodule');
export const instanceModuleId = appToken.id;

/** Starts the module that signs in customers whom the bank's SDK already knows. */
export const spawnSavingIdAppTokenModule = appToken.spawn;
