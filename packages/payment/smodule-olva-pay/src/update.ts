import {Config} from '@lmco/core-config';
import {makeAddAppStateListenerEffect} from '@lmco/core-device';
import type {Effects, Env, Update} from '@lmco/core-runtime';
import {makeAnswerEffect, makeDelayedDispatchEffect, makeUpdate, next, none, pair} from '@lmco/core-runtime';
import {publicAuthApi} from '@lmco/smodule-auth';
import {CHECK_AGAIN_MS, CHECK_TIMEOUT_MS, MAX_CHECKS} from '@lmco/smodule-bank-page';
import {OPAY_SDK_AUTH_APP, publicFeatureFlagsApi} from '@lmco/smodule-feature-flags';
import {
  makeGlobalLoaderExplainEffect,
  makeGlobalLoaderHideEffect,
  makeGlobalLoaderShowEffect,
} from '@lmco/smodule-global-loader';
import {
  getErrorHumanMessage,
  HttpErrorImpl,
  isNetworkError,
  Paths,
  publicHttpApi,
  readAnswer,
} from '@lmco/smodule-http';
import {publicSnackbarApi} from '@lmco/smodule-snackbar';
import {effects, makeSetupOPayEffect} from './effects';
import type {Msg} from './messages';
import {makeStartDelayedEffectMsg, msgs} from './messages';
import {authorizationPath, OlvaPayVerifyResponseSchema, PoolingResponseSchema} from './server';
import type {BankPayResult, State} from './state';
import {
  makeChangeAvalaibleOPayState,
  makeErrorState,
  makeInitialState,
  makeLoadedState,
  makeLoadingState,
  makeReadySdkState,
  updateStateData,
} from './state';
import {t} from './texts';

/** Except on Android, the app is still coming to the foreground when the link arrives. */
const REQUEST_DELAY_MS = 125;
/** A link arrives a moment after the app is in the foreground again. */
const LINK_DELAY_MS = 700;
const AUTHORIZATION_REQUEST_ID = 'smodule-olva-pay/authorization';

export const init = (env: Env): Update<State> => {
  const {first: flag, second: track} = publicFeatureFlagsApi.getFeatureState(OPAY_SDK_AUTH_APP);
  const isNewOlvaPayEnabled = flag.enabled && env.platform === 'android' && Config.FLAVOR !== 'google';
  const state = makeInitialState({
    isOPayAvailable: isNewOlvaPayEnabled ? null : true,
    isReadySdk: !isNewOlvaPayEnabled,
    isNewOlvaPayEnabled,
    invoker: null,
  });
  return pair(state, [
    isNewOlvaPayEnabled ? makeSetupOPayEffect(Config.opaySDKenvironment, msgs.FinishedSetupSdk.type) : none(),
    track,
    publicAuthApi.subscribe(env.id, msgs.authChanged.type),
    makeAddAppStateListenerEffect({type: 'change', resultMsg: msgs.appStateChanged.type}),
    effects.watchBankReturns(),
  ]);
};

const sendResult = ({data: {invoker}}: State, result: BankPayResult): Effects =>
  invoker ? makeAnswerEffect(result, invoker) : none();

/** The loader of the payer covers the screen until the payment ends, so the text is shown with it. */
const showLoaderText = ({data: {invoker}}: State, text?: string): Effects =>
  invoker ? makeGlobalLoaderExplainEffect(invoker.moduleId, text) : none();

const NO_PAYMENT = {invoker: null, orderId: undefined, isInBankApp: false, checks: undefined} as const;

/** Each result hides the loader and is sent to the module that waits for it. */
const end = (state: State, env: Env, result: BankPayResult, error?: unknown): Update<State> => {
  const data = {...state.data, ...NO_PAYMENT};
  return pair(error === undefined ? makeLoadedState(data) : makeErrorState(data, error), [
    makeGlobalLoaderHideEffect(env.id),
    sendResult(state, result),
  ]);
};

const requestPaymentState = (env: Env): Effects =>
  publicHttpApi.put({
    path: Paths.OlvaPay.auth(),
    schema: {key: 'OlvaPayCreatePaymentCheck', shape: PoolingResponseSchema},
    isBackgroundTask: true,
    timeout: CHECK_TIMEOUT_MS,
    invoker: {moduleId: env.id, resultMsg: msgs.CreatePaymentCheckResponse.type},
  });

/** Only one check runs at a time, however many links arrive in the meantime. */
export const handlePaymentCheck = (state: State, env: Env): Update<State> =>
  state.type === 'Loading'
    ? next(state)
    : pair(makeLoadingState(state.data), [
        makeGlobalLoaderShowEffect(env.id),
        env.platform === 'android'
          ? requestPaymentState(env)
          : makeDelayedDispatchEffect(makeStartDelayedEffectMsg(), env.id, {timeMs: REQUEST_DELAY_MS}),
        showLoaderText(state),
      ]);

/** Retries only if a module waits for the result, because a stray link must not block the app. */
const retryCheck = (state: State, env: Env): Update<State> | undefined => {
  const {checks = 1, invoker} = state.data;
  return invoker && checks < MAX_CHECKS
    ? pair(
        updateStateData(state, {checks: checks + 1}),
        makeDelayedDispatchEffect(makeStartDelayedEffectMsg(), env.id, {timeMs: CHECK_AGAIN_MS}),
      )
    : undefined;
};

const openLinks = (state: State, {deepLink, deepLinks}: {deepLink: string; deepLinks: readonly string[]}) =>
  pair(state, effects.openLinks({links: [...new Set([...deepLinks, deepLink])].filter(Boolean)}));

export const update = makeUpdate<State, Msg>({
  CreateAuthorization: (state, {order, invoker}, env) => {
    // A second press would open the bank twice. If the checkout that was waiting is gone, the next one starts
    // again.
    if (state.data.invoker?.moduleId === invoker.moduleId) return next(state);
    return pair(makeInitialState({...state.data, ...NO_PAYMENT, invoker, orderId: order.id}), [
      publicHttpApi.abort(AUTHORIZATION_REQUEST_ID),
      publicHttpApi.post({
        path: authorizationPath(order.number),
        data: {total: order.total},
        requestId: AUTHORIZATION_REQUEST_ID,
        schema: {key: 'OlvaPayVerify', shape: OlvaPayVerifyResponseSchema},
        invoker: {moduleId: env.id, resultMsg: msgs.CreateAuthorizationResponse.type},
      }),
    ]);
  },

  CreateAuthorizationResponse: (state, answer, env) => {
    if (!state.data.invoker) return next(state);
    const read = readAnswer(answer);
    if (!read.ok) {
      const body = read.error instanceof HttpErrorImpl ? read.error.body : '';
      const text = getErrorHumanMessage(body) || t('notBegun');
      const isOffline = isNetworkError(read.error);
      return end(state, env, {ok: false, text, isOffline, isRefused: true}, read.error);
    }
    const {callSdk, merchantLogin, orderId, bankInvoiceId, ...links} = read.success;
    const {isNewOlvaPayEnabled, isReadySdk} = state.data;
    const stateAtBank = updateStateData(state, {isInBankApp: true});
    return callSdk && isNewOlvaPayEnabled && isReadySdk
      ? pair(
          stateAtBank,
          effects.pay({
            invoice: {merchantLogin, orderId, bankInvoiceId},
            resultMsg: msgs.OPaySDKResponse.type,
          }),
        )
      : openLinks(stateAtBank, links);
  },

  OlvaPayDeeplinkOpened: (state, result, env) => {
    if (!state.data.invoker) return next(state);
    if (!result.ok) return end(state, env, {ok: false, text: t('notOpened'), isRefused: true}, result.error);
    // The customer may already be back.
    const isWaitingAtBank = state.data.isInBankApp && state.type !== 'Loading';
    return pair(state, isWaitingAtBank ? showLoaderText(state, t('finishThere')) : none());
  },

  // If the SDK reports a failure, it may have taken the money before that. The server knows.
  OPaySDKResponse: (state, _, env) => (state.data.isInBankApp ? handlePaymentCheck(state, env) : next(state)),

  CreatePaymentCheck: (state, _, env) => handlePaymentCheck(state, env),
  DelayedEffectStarted: (state, _, env) =>
    state.type === 'Loading' ? pair(state, requestPaymentState(env)) : next(state),

  CreatePaymentCheckResponse: (state, answer, env) => {
    if (state.type !== 'Loading') return next(state);
    const read = readAnswer(answer);
    if (!read.ok) {
      const isOffline = isNetworkError(read.error);
      return retryCheck(state, env) ?? end(state, env, {ok: false, text: t('unsure'), isOffline}, read.error);
    }
    const {orderId, state: outcome} = read.success.olvaPayAuthorization;
    const isOfOther = state.data.orderId !== undefined && state.data.orderId !== orderId;
    if (outcome === 'approved' && !isOfOther) return end(state, env, {ok: true});
    if (outcome === 'declined' && !isOfOther) {
      const text = t('declined');
      const [ended, report] = end(state, env, {ok: false, text, isRefused: true});
      // The system may have closed the app during the payment, or the customer has left the checkout.
      const isAwaited = env.state.has(state.data.invoker?.moduleId ?? '');
      return pair(ended, [report, isAwaited ? none() : publicSnackbarApi.showSnackbar({text})]);
    }
    return retryCheck(state, env) ?? end(state, env, {ok: false, text: t('unauthorized')});
  },

  /** A customer who returns without a link from the bank has paid, or has changed their mind. */
  appStateChanged: (state, {next: now}, env) =>
    state.data.isInBankApp && now === 'active'
      ? pair(state, makeDelayedDispatchEffect(msgs.cameBack(), env.id, {timeMs: LINK_DELAY_MS}))
      : next(state),
  cameBack: (state, _, env) =>
    state.data.isInBankApp && env.appState === 'active' ? handlePaymentCheck(state, env) : next(state),

  FinishedSetupSdk: (state, {ok}) =>
    ok
      ? pair(makeReadySdkState(state), effects.checkAvailable({resultMsg: msgs.CheckedOPayAvailable.type}))
      : // Without the SDK, the links still work.
        pair(
          updateStateData(state, {
            isNewOlvaPayEnabled: false,
            isReadySdk: true,
            isOPayAvailable: true,
            availabilityInvokers: [],
          }),
          sendAvailability(state, true),
        ),

  CheckOPayAvailable: (state, invoker) => {
    const {isOPayAvailable, availabilityInvokers = []} = state.data;
    if (!invoker) return next(state);
    return isOPayAvailable === null
      ? next(updateStateData(state, {availabilityInvokers: [...availabilityInvokers, invoker]}))
      : pair(state, makeAnswerEffect(isOPayAvailable, invoker));
  },
  CheckedOPayAvailable: (state, isAvailable) =>
    pair(
      updateStateData(makeChangeAvalaibleOPayState(state, isAvailable), {availabilityInvokers: []}),
      sendAvailability(state, isAvailable),
    ),

  /** The next customer has nothing to do with the payment. */
  authChanged: (state, isAuthorized, env) =>
    isAuthorized
      ? next(state)
      : pair(makeInitialState({...state.data, ...NO_PAYMENT}), makeGlobalLoaderHideEffect(env.id)),
});

const sendAvailability = ({data: {availabilityInvokers = []}}: State, isAvailable: boolean): Effects =>
  availabilityInvokers.map(invoker => makeAnswerEffect(isAvailable, invoker));
