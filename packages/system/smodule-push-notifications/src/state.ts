import type {Invoker} from '@lmco/core-runtime';
import {instanceModuleId as attributionId, EMsg as EAttributionMsg} from '@lmco/smodule-attribution';

export type TokenListener = Invoker<string>;

type Data = {
  /** Missing until it is known, and on phones without push services. */
  readonly remoteMsgToken?: string | undefined;
  readonly tokenListeners: readonly TokenListener[];
  readonly isScreenReaderEnabled: boolean;
  /** Whether the server knows which customer the phone belongs to. */
  readonly isTokenSaved: boolean;
};

export type State = {readonly type: 'INITIALIZING' | 'READY'; readonly data: Data};

/** With the token, the attribution service finds out who has removed the app. */
const attribution: TokenListener = {
  moduleId: attributionId,
  resultMsg: EAttributionMsg.SET_NOTIFICATION_TOKEN,
};

export const initialState: State = {
  type: 'INITIALIZING',
  data: {tokenListeners: [attribution], isScreenReaderEnabled: false, isTokenSaved: false},
};
