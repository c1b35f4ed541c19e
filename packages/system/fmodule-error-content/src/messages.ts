import type {MessageOf} from '@lmco/core-runtime';
import {m} from '@lmco/core-runtime';
import type {InternetStatus} from '@lmco/smodule-net-info';
import type {ErrorType} from './errors';
import type {ErrorData} from './state';

export type ReportedError = {
  readonly errorType: ErrorType;
  readonly errorText: string;
  readonly isSpBlock: boolean;
};

export const msgs = m.messages({
  setError: m.payload<ReportedError>(),
  setErrorData: m.payload<ErrorData>(),
  buttonPressed: m.payload('void'),
  connectionLost: m.payload('void'),
  internetStatusChanged: m.payload<InternetStatus>(),
});

export type ErrorContentMsg = MessageOf<typeof msgs>;

export const makeSetErrorMsg = msgs.setError;
export const makeSetErrorDataMsg = msgs.setErrorData;
export const makeButtonPressedMsg = msgs.buttonPressed;
