import type {Effects, Env, Update} from '@lmco/core-runtime';
import {makeDisposeModuleEffect, makeUpdate, next, none, pair} from '@lmco/core-runtime';
import {makeAsyncAlertEffect} from '@lmco/effects-async-alert';
import {DEFAULT_RESEND_TIMEOUT, PHONE_CONFIRMATION_SCREEN} from '@lmco/fmodule-authorization';
import {publicAuthApi} from '@lmco/smodule-auth';
import {makeGlobalLoaderHideEffect, makeGlobalLoaderShowEffect} from '@lmco/smodule-global-loader';
import {EResponseStatusCode, isNetworkError, publicHttpApi, readAnswer} from '@lmco/smodule-http';
import {handleGoBack, makeNavigateEffect} from '@lmco/smodule-navigation';
import {publicSnackbarApi} from '@lmco/smodule-snackbar';
import {getUserInfoReadyFromEnvOptional} from '@lmco/smodule-user-info';
import {effects} from './effects';
import {REMOVE_PROFILE_CONFIRMATION_SCREEN_ROUTE_NAME} from './ids';
import type {Msg} from './messages';
import {msgs} from './messages';
import {
  DeletionCodeSchema,
  findErrorMessage,
  getErrorFromResponse,
  paths,
  RemovedAccountSchema,
} from './server';
import type {State} from './state';
import {makeInitialState} from './state';
import {t} from './texts';

type RequestError = Error & {readonly status?: number; readonly body?: string};

/** Shows an error that prevents the next step. A wrong code is shown below the input instead. */
const showFailure = (error: RequestError): Effects => {
  if (error.status === EResponseStatusCode.TOO_MANY_REQUESTS) {
    return makeAsyncAlertEffect({
      title: findErrorMessage(error.body) || t('confirmationScreen.blockedAlert.defaultMessage'),
      buttons: [{text: t('confirmationScreen.blockedAlert.confirmationButton'), resultMsgType: ''}],
      options: {cancelable: true},
    });
  }
  return publicSnackbarApi.showSnackbar(
    isNetworkError(error)
      ? {
          title: t('confirmationScreen.failureNotification.title'),
          text: t('confirmationScreen.failureNotification.message'),
        }
      : {text: getErrorFromResponse(error.body)},
  );
};

const getPhone = (env: Env) => getUserInfoReadyFromEnvOptional(env)?.data.userInfo.currentPhone ?? '';

const openScreen = makeNavigateEffect({name: REMOVE_PROFILE_CONFIRMATION_SCREEN_ROUTE_NAME});

const requestCode = (state: State, {id}: Env): Update<State> =>
  pair({...state, isLoading: true}, [
    makeGlobalLoaderShowEffect(id),
    publicHttpApi.post({
      path: paths.requestCode,
      schema: DeletionCodeSchema,
      invoker: {moduleId: id, resultMsg: msgs.DeleteCodeRequested.type},
    }),
  ]);

const sendCode = ({phoneToken, code}: State, {id}: Env): Effects =>
  publicHttpApi.post({
    path: paths.removeAccount,
    data: {phoneToken, code},
    schema: RemovedAccountSchema,
    invoker: {moduleId: id, resultMsg: msgs.RemoveProfileComplete.type},
  });

export const init = (): Update<State> =>
  pair(makeInitialState(), [
    effects.recallSentCode({resultMsg: msgs.SentCodeRecalled.type}),
    makeAsyncAlertEffect({
      title: t('alert.title'),
      message: t('alert.message'),
      buttons: [
        {text: t('alert.cancel'), style: 'cancel', resultMsgType: msgs.CancelDelete.type},
        {text: t('alert.confirm'), style: 'destructive', resultMsgType: msgs.ConfirmDelete.type},
      ],
    }),
  ]);

export const update = makeUpdate<State, Msg>({
  GoBack: handleGoBack,

  SentCodeRecalled: (state, earlierCode) => next({...state, earlierCode}),

  CancelDelete: (state, _, env) => pair(state, makeDisposeModuleEffect(env.id)),

  ConfirmDelete: (state, _, env) => {
    const user = getUserInfoReadyFromEnvOptional(env)?.data.userInfo;
    const {earlierCode} = state;
    if (
      earlierCode?.phone === getPhone(env) &&
      env.currentTime - earlierCode.codeRequestedAt < DEFAULT_RESEND_TIMEOUT * 1000
    ) {
      const {phoneToken, codeRequestedAt} = earlierCode;
      return pair({...state, phoneToken, codeRequestedAt}, openScreen);
    }
    if (!user || user.currentPhone) return requestCode(state, env);
    // Without a phone the server can't send a code, so the customer must confirm one first.
    return pair(state, [
      makeNavigateEffect({name: PHONE_CONFIRMATION_SCREEN}),
      publicSnackbarApi.showSnackbar({text: t('phoneNeeded')}),
      makeDisposeModuleEffect(env.id),
    ]);
  },

  ResendCode: (state, _, env) => (state.isLoading ? next(state) : requestCode(state, env)),

  DeleteCodeRequested: (state, answer, env) => {
    const result = readAnswer(answer);
    const waiting = {...state, isLoading: false};
    const isOpen = state.phoneToken !== undefined;
    if (!result.ok) {
      return pair(waiting, [
        makeGlobalLoaderHideEffect(env.id),
        showFailure(result.error),
        isOpen ? none() : makeDisposeModuleEffect(env.id),
      ]);
    }
    const {phoneToken} = result.success;
    const codeRequestedAt = env.currentTime;
    return pair({...makeInitialState(), phoneToken, codeRequestedAt}, [
      effects.keepSentCode({phone: getPhone(env), phoneToken, codeRequestedAt}),
      makeGlobalLoaderHideEffect(env.id),
      isOpen ? none() : openScreen,
    ]);
  },

  CodeChanged: (state, code) => next({...state, code, codeError: undefined}),

  RemoveProfile: (state, _, env) => {
    if (state.isLoading || state.phoneToken === undefined) return next(state);
    return pair({...state, isLoading: true}, [makeGlobalLoaderShowEffect(env.id), sendCode(state, env)]);
  },

  RemoveProfileComplete: (state, answer, env) => {
    const result = readAnswer(answer);
    const hideLoader = makeGlobalLoaderHideEffect(env.id);
    const waiting = {...state, isLoading: false};
    // Removing the account also ends its sessions. So if the session is unknown after a lost response, the
    // account has been removed.
    const isUnknown = !answer.ok && answer.error.status === EResponseStatusCode.UNAUTHORIZED;
    if (result.ok || (isUnknown && state.isResponseLost)) {
      return pair(waiting, [
        hideLoader,
        effects.keepSentCode(null),
        // Screens that guests can't use close themselves.
        publicAuthApi.logout(),
        publicSnackbarApi.showSnackbar({text: t('removed')}),
      ]);
    }
    if (isUnknown) return pair(waiting, [hideLoader, publicAuthApi.endRefusedSession()]);
    const error: RequestError = result.error;
    if (isNetworkError(error) && !state.isResponseLost)
      return pair({...state, isResponseLost: true}, sendCode(state, env));
    return error.status === EResponseStatusCode.BUSINESS_ERROR
      ? // A wrong code means that the account still exists.
        pair({...waiting, isResponseLost: false, codeError: getErrorFromResponse(error.body)}, hideLoader)
      : pair(waiting, [hideLoader, showFailure(error)]);
  },
});

export const onDispose = (_state: State, env: Env): Effects => makeGlobalLoaderHideEffect(env.id);
