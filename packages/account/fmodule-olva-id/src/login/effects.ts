import type {Effects, Env} from '@lmco/core-runtime';
import {makeDisposeModuleEffect, none} from '@lmco/core-runtime';
import {translate} from '@lmco/core-translation';
import {makeAsyncAlertEffect} from '@lmco/effects-async-alert';
import type {AuthorizationParams, LoginNotes} from '@lmco/fmodule-authorization';
import {
  AUTHORIZATION_SCREEN,
  analyticsEffects,
  type ELoginAnalyticsType,
  makeNavigateToB2BRegistrationEffect,
  PHONE_CONFIRMATION_SCREEN,
  publicAuthorizationApi,
  instanceModuleId as signInId,
} from '@lmco/fmodule-authorization';
import type {ELoginSource} from '@lmco/smodule-analytics';
import {publicAuthApi} from '@lmco/smodule-auth';
import {makeGlobalLoaderHideEffect, makeGlobalLoaderShowEffect} from '@lmco/smodule-global-loader';
import {getErrorHumanMessage, isBusinessError, isNetworkError} from '@lmco/smodule-http';
import {makeNavigateEffect} from '@lmco/smodule-navigation';
import {APP_COORDINATE_EVENT_TYPE, raiseEvent} from '@lmco/smodule-root';
import {publicSnackbarApi} from '@lmco/smodule-snackbar';
import type {OpenedSession} from '../server';

export type LoginType = (typeof ELoginAnalyticsType)['olva' | 'apple'];

const getSourceParams = ({source}: LoginNotes) => ({source: source as ELoginSource | undefined});

/** Whether the sign-in screens are open. Their module then continues with the new session. */
const isSignInOpen = (env: Env): boolean => env.state.has(signInId);

/** Returns the effects that follow a successful sign-in. */
export const getLoggedInEffects = (
  {session, registration, hasConfirmedPhone = true}: OpenedSession,
  type: LoginType,
  notes: LoginNotes,
  env: Env,
): Effects => {
  const goesOnItself = hasConfirmedPhone && isSignInOpen(env);
  return [
    // Must be sent before the session, because the sign-in screens would close when they receive the session.
    hasConfirmedPhone ? none() : publicAuthorizationApi.awaitPhone(),
    publicAuthApi.setSession(session),
    analyticsEffects.trackLogin({
      ...getSourceParams(notes),
      utmSource: notes.utmSource,
      type,
      b2b: notes.isB2b,
      registration,
      promoTermsAccepted: notes.promoTermsAccepted,
      dataShareAccepted: notes.dataShareAccepted,
    }),
    goesOnItself ? none() : raiseEvent(env, APP_COORDINATE_EVENT_TYPE, {}),
    notes.isB2b && hasConfirmedPhone && !goesOnItself
      ? makeNavigateToB2BRegistrationEffect({analyticsParams: getSourceParams(notes)})
      : none(),
  ];
};

export const openPhoneConfirmation = (params: AuthorizationParams = {}): Effects =>
  makeNavigateEffect({name: PHONE_CONFIRMATION_SCREEN, params});

export type LoginError = {readonly message: string; readonly body?: string};

const TOO_MANY_REQUESTS = '429';

const getFailureReason = (error: LoginError): string =>
  (isBusinessError(error) ? error.businessMessage : getErrorHumanMessage(error.body ?? '')) ||
  translate(isNetworkError(error) ? 'auth.notifications.noConnection' : 'auth.errors.somethingWentWrong');

/** Shows and tracks a failed sign-in. */
export const getLoginFailedEffects = (
  error: LoginError,
  type: LoginType,
  source: string | undefined,
): Effects => {
  const isTooOften = error.message === TOO_MANY_REQUESTS;
  const reason = isTooOften ? TOO_MANY_REQUESTS : getFailureReason(error);
  return [
    isTooOften
      ? makeAsyncAlertEffect({
          title: translate('auth.errors.error429title'),
          message: translate('auth.errors.error429message'),
        })
      : publicSnackbarApi.showSnackbar({text: reason}),
    analyticsEffects.trackLoginFailed({source, type, failReason: [reason]}),
  ];
};

/** Shows or hides the loader. If the sign-in screens are open, they show it themselves. */
export const showLoading = (
  field: 'savingLoading' | 'appleLoading',
  isLoading: boolean,
  env: Env,
): Effects => {
  if (isSignInOpen(env)) return publicAuthorizationApi.showProvider({[field]: isLoading});
  return isLoading ? makeGlobalLoaderShowEffect(env.id) : makeGlobalLoaderHideEffect(env.id);
};

/**
 * Ends a sign-in that continued after the page had reloaded, when no sign-in screens are open. After a
 * failure, the first sign-in screen opens, with the other ways to sign in.
 */
export const endResumedSignIn = (notes: LoginNotes, isFailed: boolean, env: Env): Effects =>
  isSignInOpen(env)
    ? none()
    : [
        makeDisposeModuleEffect(env.id),
        isFailed
          ? makeNavigateEffect({
              name: AUTHORIZATION_SCREEN,
              params: {analyticsParams: getSourceParams(notes), initialB2bSelected: notes.isB2b},
            })
          : none(),
      ];
