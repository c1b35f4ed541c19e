import type {AnswerType, Effects} from '@lmco/core-runtime';
import {e, makeAnswerEffect, none} from '@lmco/core-runtime';
import {makeAsyncAlertEffect} from '@lmco/effects-async-alert';
import {ELoginSource, ELoginType} from '@lmco/smodule-analytics';
import {AuthorizationType, publicB2BCoreApi} from '@lmco/smodule-b2b-core';
import {getErrorHumanMessage as findHumanMessage, isNetworkError} from '@lmco/smodule-http';
import {makeCloseAllScreensEffect, makeNavigateEffect} from '@lmco/smodule-navigation';
import {publicSnackbarApi} from '@lmco/smodule-snackbar';
import {AUTHORIZATION_SCREENS, EFFECTS} from './ids';
import {analyticsEffects} from './login-analytics';
import type {AnalyticsParams, PostAuthorizationInvoker, SentCodeFields, State} from './state';
import {t} from './texts';

export const effects = e.effects(
  {
    /** Loads the encryption code while the customer is typing. */
    prepareCipher: e.payload('void'),
    encipherPhone: e.payload<{
      readonly msg: AnswerType<string>;
      readonly failureMsg?: string;
      readonly phone: string;
      readonly cipherKeyPhone: string;
    }>(),
    /**
     * Remembers the last code that was sent. The server doesn't send another one for a while, so a customer
     * who closes the screens and comes back can still use this one.
     */
    keepSentCode: e.payload<SentCodeFields | null>(),
    /** Responds when the session is stored on the device, or when that has failed. */
    awaitStoredSession: e.payload<{readonly resultMsg: AnswerType<void>}>(),
    recallSentCode: e.payload<{readonly resultMsg: AnswerType<SentCodeFields>}>(),
  },
  EFFECTS,
);

export const makePhoneChiper = effects.encipherPhone;

export type RequestError = {readonly message: string; readonly body?: string};

export const getErrorHumanMessage = (error: Partial<RequestError> | undefined): string =>
  findHumanMessage(error?.body ?? '') ||
  (isNetworkError(error) ? t('notifications.noConnection') : t('errors.somethingWentWrong'));

export const trackFailure = ({message}: RequestError, analyticsParams: AnalyticsParams): Effects =>
  analyticsEffects.trackLoginFailed({...analyticsParams, type: ELoginType.Phone, failReason: [message]});

const TOO_MANY_REQUESTS = '429';

/** Shows and tracks a failed request of the phone sign-in. */
export const getAuthorizationFailedEffect = (
  error: RequestError,
  analyticsParams: AnalyticsParams,
): Effects => [
  error.message === TOO_MANY_REQUESTS
    ? makeAsyncAlertEffect({title: t('errors.error429title'), message: t('errors.error429message')})
    : publicSnackbarApi.showSnackbar({text: getErrorHumanMessage(error)}),
  trackFailure(error, analyticsParams),
];

export const getWaitMessage = ({body}: RequestError): string =>
  findHumanMessage(body ?? '') || t('errors.error429message');

/**
 * Time in ms for reading the message. It is short because the message names the remaining seconds, and the
 * button below counts them down.
 */
const WAIT_MESSAGE_DURATION_MS = 3000;

/** The customer already has a code and must wait before requesting another one. */
export const getCodeRefusedEffect = (error: RequestError, analyticsParams: AnalyticsParams): Effects => [
  publicSnackbarApi.showSnackbar({text: getWaitMessage(error), options: {timeout: WAIT_MESSAGE_DURATION_MS}}),
  trackFailure(error, analyticsParams),
];

export const hideFailure = ({failureText: text}: Pick<State, 'failureText'>): Effects =>
  text === undefined ? none() : publicSnackbarApi.hideSnackbars([{text}]);

const B2B_REGISTRATION_SCREEN = 'B2B_REGISTER_COMPANY_REGISTER_SCREEN';

/**
 * Opens the next screen after a business sign-in. A link leads to the registration of a company. Otherwise
 * the customer may have a company already.
 */
export const makeNavigateToB2BRegistrationEffect = ({
  analyticsParams: {source},
}: Pick<State, 'analyticsParams'>): Effects =>
  source === ELoginSource.B2BDeeplink
    ? makeNavigateEffect({name: B2B_REGISTRATION_SCREEN, params: {flags: {source}}})
    : publicB2BCoreApi.setAuthorizationType(AuthorizationType.B2B);

/** Closes all sign-in screens, so that the customer returns to the previous screen. */
export const makeLeaveAuthorizationEffect = (): Effects =>
  makeCloseAllScreensEffect(...AUTHORIZATION_SCREENS);

export const makePostAuthorizationEffect = (invoker: PostAuthorizationInvoker | undefined): Effects =>
  invoker ? makeAnswerEffect({extra: invoker.extra}, invoker) : none();
