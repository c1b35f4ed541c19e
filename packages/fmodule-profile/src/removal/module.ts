/*
 * Leads the customer through deleting the profile. It opens with a question; a yes requests a
 * code, the first code received opens the screen, and the entered code is sent with the phone
 * token to delete the account. The token doubles as the sign that the screen is open, and
 * isLoading keeps requests from overlapping. Success signs the customer out, while a failure is
 * told in an alert, a snackbar or beside the code field.
 */
import type {Effects, Env, Signal, Update} from '@lmco/core-runtime';
import {
  createSignal,
  defineModule,
  makeDisposeModuleEffect,
  makeUpdate,
  next,
  none,
  pair,
  stringifyJSON,
} from '@lmco/core-runtime';
import {makeAsyncAlertEffect} from '@lmco/effects-async-alert';
import {publicAuthApi} from '@lmco/smodule-auth';
import {makeGlobalLoaderHideEffect, makeGlobalLoaderShowEffect} from '@lmco/smodule-global-loader';
import {EResponseStatusCode, isNetworkError, publicHttpApi, readAnswer} from '@lmco/smodule-http';
import {handleGoBack, makeNavigateEffect} from '@lmco/smodule-navigation';
import {publicSnackbarApi} from '@lmco/smodule-snackbar';
import {MODULE_ID, REMOVE_PROFILE_CONFIRMATION_SCREEN_ROUTE_NAME} from './ids';
import type {Msg} from './messages';
import {msgs} from './messages';
import {DeletionCodeSchema, findErrorMessage, getErrorFromResponse, paths} from './server';
import {t} from './texts';

export type State = {
  /** Goes to the service together with the code. Without one the screen isn't open yet. */
  readonly phoneToken?: string;
  /**
   * Clock time at which the latest code request succeeded, or 0 before the first.
   */
  readonly codeRequestedAt: number;
  readonly isLoading: boolean;
  /** What is wrong with the code that was entered. */
  readonly codeError: Signal<string | undefined>;
};

type RequestError = Error & {readonly status?: number; readonly body?: string};

/** What stands in the way of any further step; a wrong code is told beside the field. */
const tellFailure = (error: RequestError): Effects => {
  // Too many attempts call for an alert that has to be confirmed, with the service's own message
  // as its title if there is one.
  if (error.status === EResponseStatusCode.TOO_MANY_REQUESTS) {
    return makeAsyncAlertEffect({
      title: findErrorMessage(error.body) || t('confirmationScreen.blockedAlert.defaultMessage'),
      buttons: [{text: t('confirmationScreen.blockedAlert.confirmationButton'), resultMsgType: ''}],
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

/**
 * Used for the first code and for repeats. The loader is shown under this module's id, and every
 * path that ends the request has to hide it under the same id.
 */
const requestCode = (state: State, {id}: Env): Update<State> =>
  pair({...state, isLoading: true}, [
    makeGlobalLoaderShowEffect(id),
    publicHttpApi.post({
      path: paths.requestCode,
      schema: DeletionCodeSchema,
      invoker: {moduleId: id, resultMsg: msgs.DeleteCodeRequested.type},
    }),
  ]);

export const init = (): Update<State> =>
  pair(
    {codeRequestedAt: 0, isLoading: false, codeError: createSignal<string | undefined>(undefined)},
    makeAsyncAlertEffect({
      title: t('alert.title'),
      message: t('alert.message'),
      buttons: [
        {text: t('alert.cancel'), style: 'cancel', resultMsgType: msgs.CancelDelete.type},
        {text: t('alert.confirm'), style: 'destructive', resultMsgType: msgs.ConfirmDelete.type},
      ],
      // A dialog closed without an answer would leave this module waiting.
      options: {cancelable: false},
    }),
  );

export const update = makeUpdate<State, Msg, Env>({
  GoBack: handleGoBack,

  // No screen is open at this point, so the module has to end itself.
  CancelDelete: (state, _, env) => pair(state, makeDisposeModuleEffect(env.id)),

  ConfirmDelete: (state, _, env) => requestCode(state, env),

  // A repeat is ignored while any request is running, be it for a code or for the deletion.
  ResendCode: (state, _, env) => (state.isLoading ? next(state) : requestCode(state, env)),

  DeleteCodeRequested: (state, answer, env) => {
    const result = readAnswer(answer);
    const waiting = {...state, isLoading: false};
    // Read from the state before this answer: a token already there means this is a repeat and the
    // screen is open.
    const isOpen = state.phoneToken !== undefined;
    // If the first request fails there is no screen to return to, so the module ends. If a repeat
    // fails, the screen stays with its earlier token.
    if (!result.ok) {
      return pair(waiting, [
        makeGlobalLoaderHideEffect(env.id),
        tellFailure(result.error),
        isOpen ? none() : makeDisposeModuleEffect(env.id),
      ]);
    }
    // Each new code brings its own token, which must replace the old one, since the two are sent
    // together. Only the first success navigates, so a repeat doesn't open a second screen.
    return pair({...waiting, phoneToken: result.success.phoneToken, codeRequestedAt: env.currentTime}, [
      makeGlobalLoaderHideEffect(env.id),
      isOpen ? none() : makeNavigateEffect({name: REMOVE_PROFILE_CONFIRMATION_SCREEN_ROUTE_NAME}),
    ]);
  },

  RemoveProfile: (state, code, env) => {
    // Without a token there is nothing to send the code with, and a second press during a request
    // is dropped.
    if (state.isLoading || state.phoneToken === undefined) return next(state);
    return pair({...state, isLoading: true}, [
      makeGlobalLoaderShowEffect(env.id),
      publicHttpApi.post({
        path: paths.removeAccount,
        body: stringifyJSON({phone_token: state.phoneToken, code}),
        invoker: {moduleId: env.id, resultMsg: msgs.RemoveProfileComplete.type},
      }),
    ]);
  },

  RemoveProfileComplete: (state, answer, env) => {
    const hideLoader = makeGlobalLoaderHideEffect(env.id);
    // isLoading is left true on purpose of order: until the module goes away, no further code or
    // deletion can be requested.
    if (answer.ok) {
      return pair(state, [
        hideLoader,
        // The screens that a guest can't use close by themselves.
        publicAuthApi.logout(),
        publicSnackbarApi.showSnackbar({text: t('removed')}),
      ]);
    }
    const {error} = answer;
    // Only this status is taken as a refused code and shown beside the field. Other failures go
    // through tellFailure, and either way the customer may try again.
    const isCodeRefused = error.status === EResponseStatusCode.BUSINESS_ERROR;
    return pair({...state, isLoading: false}, [
      hideLoader,
      isCodeRefused ? () => state.codeError.set(getErrorFromResponse(error.body)) : tellFailure(error),
    ]);
  },
});

export const moduleDefinition = defineModule<State, Msg, Env>({
  id: MODULE_ID,
  uniqId: 'smodule',
  init,
  update,
  // Covers a module that ends while a request is running, when no answer would come to hide the
  // loader.
  onDispose: (_state, env) => makeGlobalLoaderHideEffect(env.id),
});
