import {e} from '@lmco/core-runtime';
import {getVersionInfo} from '@lmco/smodule-app-config';
import type {ExtendedError} from './errors';
import {getErrorData, getErrorExtendedData} from './errors';
import type {ReportedError} from './messages';
import {makeSetErrorDataMsg} from './messages';

export type ErrorDataRequest = ReportedError & {
  readonly currentAppVersion: string;
  /** Sent first if the connection is lost. */
  readonly resultMsg: string;
};

export const effects = e.effects(
  {
    OPEN_APP_STORE: e.payload<Readonly<Record<string, never>>>(),
    GET_ERROR_DATA: e.payload<ErrorDataRequest>(),
  },
  'fmodule-error-content/effects',
);

export const EffectType = {
  OPEN_APP_STORE: effects.OPEN_APP_STORE.type,
  GET_ERROR_DATA: effects.GET_ERROR_DATA.type,
} as const;

export const makeOpenAppStoreEffect = () => effects.OPEN_APP_STORE({});
export const makeGetErrorDataEffect = effects.GET_ERROR_DATA;

const findErrorReason = async (request: ErrorDataRequest): Promise<ExtendedError> => {
  try {
    return await getErrorExtendedData({...request, minVersion: getVersionInfo()?.min});
  } catch {
    // An error while explaining another one must not leave the customer with an endless loader.
    return {reason: 'unknown'};
  }
};

export const getErrorDataHandler = async (
  request: ErrorDataRequest,
  dispatch: (message: unknown) => void,
): Promise<void> => {
  const {errorType, errorText, isSpBlock, resultMsg} = request;
  const extendedError = await findErrorReason(request);
  if (errorType === 'no_internet') dispatch({type: resultMsg});
  dispatch(
    makeSetErrorDataMsg({...getErrorData(extendedError), errorType, errorText, extendedError, isSpBlock}),
  );
};
