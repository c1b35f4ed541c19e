import type {Env, Update} from '@lmco/core-runtime';
import {makeUpdate, next, none, pair} from '@lmco/core-runtime';
import {publicAnalyticsApi} from '@lmco/smodule-analytics';
import {publicApiNetInfo} from '@lmco/smodule-net-info';
import {makeGetErrorDataEffect, makeOpenAppStoreEffect} from './effects';
import {convertToAnalyticsErrorType} from './errors';
import type {ErrorContentMsg} from './messages';
import {msgs} from './messages';
import type {ErrorContentState, ErrorData} from './state';
import {EState, makeNotReadyState, makeReadyState} from './state';

export const updaterErrorMessage = (errorData: ErrorData, env: Pick<Env, 't'>): Update<ErrorContentState> => {
  const state = makeReadyState({
    ...errorData,
    title: env.t(errorData.title),
    description: env.t(errorData.description),
    buttonText: env.t(errorData.buttonText),
  });
  const errorType = convertToAnalyticsErrorType(errorData.extendedError);
  if (errorType === '') return pair(state, none());
  const eventData = {errorType, errorText: errorData.errorText};
  return pair(state, publicAnalyticsApi.trackEvent({eventName: 'Error Handled', eventData}));
};

export const init = (): Update<ErrorContentState> => next(makeNotReadyState());

export const update = makeUpdate<ErrorContentState, ErrorContentMsg>({
  setError: (state, error, env) =>
    pair(
      state,
      makeGetErrorDataEffect({
        ...error,
        currentAppVersion: env.appSystemInfo.appVersion,
        resultMsg: msgs.connectionLost.type,
      }),
    ),

  setErrorData: (_state, errorData, env) => updaterErrorMessage(errorData, env),

  // Only the error for an outdated app has a button of its own.
  buttonPressed: state => pair(state, makeOpenAppStoreEffect()),

  connectionLost: (state, _data, env) =>
    pair(state, publicApiNetInfo.subscribe(env.id, msgs.internetStatusChanged.type)),

  internetStatusChanged: (state, {isInternetReachable}) =>
    next(
      state.type === EState.READY && state.data.errorType === 'no_internet'
        ? makeReadyState({...state.data, isBackOnline: isInternetReachable === true})
        : state,
    ),
});
