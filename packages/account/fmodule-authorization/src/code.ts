import type {Effects, Update} from '@lmco/core-runtime';
import {next, none, pair} from '@lmco/core-runtime';
import {publicAnalyticsApi} from '@lmco/smodule-analytics';
import {instanceModuleId as appConfigId, getAppConfig} from '@lmco/smodule-app-config';
import {publicHttpApi} from '@lmco/smodule-http';
import {makeNavigateEffect} from '@lmco/smodule-navigation';
import {makePhoneChiper} from './effects';
import {PHONE_SMS_CONFIRMATION_SCREEN, SMS_CONFIRMATION_SCREEN} from './ids';
import {msgs} from './messages';
import {checkPhoneValid} from './phone';
import {OpenedSessionSchema, paths, RequestedCodeSchema} from './server';
import {publicSmsRetrieverApi} from './sms-retriever/module';
import type {AuthorizationEnv, State} from './state';
import {makeValidState} from './state';

/** Starts a request for a code. The phone number is encrypted first. */
export const requestSmsCode = (env: AuthorizationEnv, state: State, isResend = false): Update<State> => {
  const {phone} = state.phoneState;
  if (!checkPhoneValid(phone)) return next(makeValidState(state, false));
  const valid = makeValidState(state, true);
  const configuration = getAppConfig(env.state.get(appConfigId));
  if (!configuration) return next(valid);
  const cipher = makePhoneChiper({
    msg: msgs.ENCRYPT_PHONE_SUCCESS.type,
    failureMsg: msgs.encipherFailed.type,
    phone,
    cipherKeyPhone: configuration.config.authentication?.cipherKeyPhone ?? '',
  });
  return pair(
    {...valid, isFetchingPhoneToken: true},
    isResend
      ? [
          cipher,
          publicAnalyticsApi.trackEvent({
            eventName: 'Resend New Code Requested',
            eventData: {source: state.analyticsParams.source},
          }),
        ]
      : cipher,
  );
};

// Only one request of each kind runs at a time. Leaving the code screen aborts both.
const codeRequestId = ({id}: AuthorizationEnv) => `${id}/code`;
const checkRequestId = ({id}: AuthorizationEnv) => `${id}/check`;

export const abortRequests = (env: AuthorizationEnv): Effects => [
  publicHttpApi.abort(codeRequestId(env)),
  publicHttpApi.abort(checkRequestId(env)),
];

const isCodeForCurrentPhone = ({sentCode, phoneState}: State): boolean =>
  sentCode?.phone === phoneState.phone;

/** Returns how long in ms the server still refuses to send another code to this number. */
const getResendDelay = (state: State, now: number): number =>
  isCodeForCurrentPhone(state) ? Math.max(0, (state.sentCode?.resendAt ?? 0) - now) : 0;

/** Whether the last code for this number is so recent that it can still be used. */
export const isCodeFresh = (state: State, now: number): boolean => getResendDelay(state, now) > 0;

export const withoutCode = (state: State): State => ({...state, smsCode: '', isSmsCodeIncorrect: false});

export const listenForSms = ({id}: AuthorizationEnv): Effects =>
  publicSmsRetrieverApi.addSubscriber({moduleId: id, resultMsg: msgs.smsReceived.type});

export const sendCode = (enciphered: string, state: State, env: AuthorizationEnv): Update<State> => {
  // The app's countdown starts with the request, but the server's starts when the request arrives. So an
  // early press is delayed until the server accepts it.
  const delay = getResendDelay(state, env.currentTime);
  const request = {
    path: paths.requestCode(),
    requestId: codeRequestId(env),
    data: {phone: enciphered, appHash: state.appHash ?? undefined},
    schema: RequestedCodeSchema,
    invoker: {moduleId: env.id, resultMsg: msgs.codeRequested.type},
    extra: {phone: state.phoneState.phone, enciphered, sentAt: env.currentTime + delay},
  };
  return pair(withoutCode(state), [
    // On a slow network, the SMS arrives before the response.
    listenForSms(env),
    publicHttpApi.post(request, delay),
  ]);
};

export const openSmsScreen = ({isPhoneConfirmation}: State): Effects =>
  makeNavigateEffect({name: isPhoneConfirmation ? PHONE_SMS_CONFIRMATION_SCREEN : SMS_CONFIRMATION_SCREEN});

export const checkCode = (state: State, env: AuthorizationEnv): Update<State> => {
  if (!state.sentCode || state.isFetchingPhoneToken || state.smsCode.length < state.codeLength)
    return pair(state, none());
  return pair(
    {...state, isFetchingPhoneToken: true, checkedCode: state.smsCode},
    publicHttpApi.post({
      path: paths.checkCode(),
      requestId: checkRequestId(env),
      data: {
        phone: state.sentCode.enciphered,
        code: state.smsCode,
        promoTermsAccepted: state.isPromoTermsAccepted,
        dataShareAccepted: state.isPartnersAgreementAccepted,
      },
      schema: OpenedSessionSchema,
      invoker: {moduleId: env.id, resultMsg: msgs.codeChecked.type},
    }),
  );
};
