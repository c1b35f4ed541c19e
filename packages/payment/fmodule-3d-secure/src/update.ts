import {makeAddAppStateListenerEffect} from '@lmco/core-device';
import type {Effects, Env, Update} from '@lmco/core-runtime';
import {makeAnswerEffect, makeDelayedDispatchEffect, makeUpdate, next, none, pair} from '@lmco/core-runtime';
import {
  CHECK_AGAIN_MS,
  CHECK_TIMEOUT_MS,
  isBankResultUrl,
  MAX_CHECKING_MS,
  MAX_CHECKS,
} from '@lmco/smodule-bank-page';
import type {CurrentOrderAnswer} from '@lmco/smodule-current-order';
import {getPriceToPay, isPlaced, OrderHttpSchema} from '@lmco/smodule-current-order';
import {getErrorHumanMessage, isNetworkError, Paths, publicHttpApi, readAnswer} from '@lmco/smodule-http';
import {makeGoBackEffect} from '@lmco/smodule-navigation';
import type {Flags} from './ids';
import type {Msg} from './messages';
import {msgs} from './messages';
import {ConfirmationHttpSchema, confirmationPath} from './server';
import type {BankPageResult, State} from './state';
import {initialState} from './state';
import {t} from './texts';

export type SecureEnv = Env<Flags>;

const SUCCESS_PATH = '/success';
const FAILURE_PATH = '/failure';
const REFUSED_STATUS = 422;

/**
 * If the connection comes and goes after a payment, the customer waits this long before they read that the
 * result is unknown.
 */
const MAX_OFFLINE_WAIT_MS = 30_000;

const requestBankPage = ({id, flags: {orderNumber, total}}: SecureEnv): Effects =>
  publicHttpApi.post({
    path: confirmationPath(orderNumber),
    data: {total},
    schema: ConfirmationHttpSchema,
    invoker: {moduleId: id, resultMsg: msgs.confirmationReceived.type},
  });

/** URLs are only hints. Only the server can say that the order is paid. */
const requestOrder = ({id, flags: {orderNumber}}: SecureEnv): Effects =>
  publicHttpApi.get({
    path: Paths.Order(orderNumber),
    schema: OrderHttpSchema,
    isBackgroundTask: true,
    timeout: CHECK_TIMEOUT_MS,
    invoker: {moduleId: id, resultMsg: msgs.orderReceived.type},
  });

const startChecking = (state: State, env: SecureEnv, resultOnPage?: BankPageResult): Update<State> =>
  pair(
    {type: 'CHECKING', data: {...state.data, checks: 1, resultOnPage, firstCheckedAt: env.currentTime}},
    requestOrder(env),
  );

const end = (state: State, answer: Effects): Update<State> =>
  pair({...state, type: 'ENDED'}, [answer, makeGoBackEffect()]);

type Failure = {readonly isOffline?: boolean; readonly isRefused?: boolean};

const fail = (state: State, {flags}: SecureEnv, text: string, why: Failure = {}): Update<State> =>
  end(
    state,
    makeAnswerEffect({text, isHeld: state.data.resultOnPage === 'paid', ...why}, flags.errorInvoker),
  );

type Order = CurrentOrderAnswer['order'];

/** Whether another device has chosen another payment tool. */
const isOfOtherTool = ({paymentTool}: Order, {flags: {toolId}}: SecureEnv): boolean =>
  toolId !== undefined && paymentTool?.id !== toolId;

/** Whether nothing is left to pay. An order that is placed no longer needs a result from this bank. */
const isPaidOrPlaced = (order: Order, {data: {resultOnPage}}: State, env: SecureEnv): boolean => {
  const isFinalizationNeeded = order.payment?.isFinalizationNeeded;
  if (isPlaced(order)) return !isFinalizationNeeded;
  // If the response doesn't mention the payment, the bank's page must have confirmed it.
  const isUnpaid = isFinalizationNeeded ?? resultOnPage !== 'paid';
  return !isUnpaid && !isOfOtherTool(order, env);
};

/** Whether the payment can't cover the order, because it costs more by now or has another payment tool. */
const isPaymentInsufficient = (order: Order, env: SecureEnv): boolean =>
  isOfOtherTool(order, env) || getPriceToPay(order) > env.flags.total;

const hasCheckedFor = ({data: {firstCheckedAt = 0}}: State, {currentTime}: SecureEnv, ms: number): boolean =>
  currentTime - firstCheckedAt >= ms;

/** The order isn't paid as far as the server knows. Asks again, and gives up after some attempts. */
const waitForBank = (
  state: State,
  env: SecureEnv,
  order: Order | undefined,
  isOffline: boolean,
): Update<State> => {
  const {checks, resultOnPage} = state.data;
  const isOfflineAfterPayment = isOffline && resultOnPage === 'paid';
  const isWorthWaiting =
    order === undefined || (resultOnPage === 'paid' && !isPaymentInsufficient(order, env));
  if (
    isOfflineAfterPayment
      ? !hasCheckedFor(state, env, MAX_OFFLINE_WAIT_MS)
      : isWorthWaiting && checks < MAX_CHECKS
  ) {
    return pair(
      {...state, data: {...state.data, checks: isOfflineAfterPayment ? checks : checks + 1}},
      makeDelayedDispatchEffect(msgs.checkAgain(), env.id, {timeMs: CHECK_AGAIN_MS}),
    );
  }
  if (!order || resultOnPage === 'paid') return fail(state, env, t('unsure'), {isOffline});
  return resultOnPage === 'refused'
    ? fail(state, env, t('refused'), {isRefused: true})
    : fail(state, env, t('notConfirmed'));
};

export const initHandler = (env: SecureEnv): Update<State> =>
  pair(initialState, [
    requestBankPage(env),
    makeAddAppStateListenerEffect({type: 'change', resultMsg: msgs.appStateChanged.type}),
  ]);

export const updateHandler = makeUpdate<State, Msg, SecureEnv>({
  confirmationReceived: (state, answer, env) => {
    if (state.type !== 'LOADING') return next(state);
    const read = readAnswer(answer);
    // The order costs more by now. The checkout shows how much.
    if (!answer.ok && answer.error.status === REFUSED_STATUS)
      return fail(state, env, getErrorHumanMessage(answer.error.body) || t('notConfirmed'), {
        isRefused: true,
      });
    return next(
      read.ok
        ? {type: 'LOADED', data: {...state.data, webViewSource: {uri: read.success.confirmation.url}}}
        : {...state, type: 'FAILED'},
    );
  },

  addressChanged: (state, url, env) => {
    const pageUrl = state.data.webViewSource?.uri;
    if (state.type !== 'LOADED' || pageUrl === undefined) return next(state);
    if (isBankResultUrl(url, pageUrl, SUCCESS_PATH)) return startChecking(state, env, 'paid');
    return isBankResultUrl(url, pageUrl, FAILURE_PATH) ? startChecking(state, env, 'refused') : next(state);
  },

  pageFailed: state => next(state.type === 'LOADED' ? {...state, type: 'FAILED'} : state),
  reload: (state, _, env) =>
    state.type === 'FAILED' || state.type === 'LOADED'
      ? pair({...initialState, type: 'REOPENING'}, requestOrder(env))
      : next(state),
  /** Another device may have placed the order in the meantime. Then the bank's page is useless. */
  appStateChanged: (state, {next: now}, env) =>
    pair(state, now === 'active' && state.type === 'LOADED' ? requestOrder(env) : none()),

  // A customer who goes back may have confirmed the payment in the bank's app.
  back: (state, _, env) => {
    if (state.type === 'ENDED') return next(state);
    if (state.type !== 'CHECKING') return startChecking(state, env);
    return hasCheckedFor(state, env, MAX_CHECKING_MS)
      ? fail(state, env, t('unsure'), {isOffline: true})
      : next(state);
  },

  orderReceived: (state, answer, env) => {
    if (state.type === 'ENDED') return next(state);
    const read = readAnswer(answer);
    const order = read.ok ? read.success.order : undefined;
    if (order && isPaidOrPlaced(order, state, env))
      return end(state, makeAnswerEffect({ok: true} as const, env.flags.invoker));
    if (state.type === 'REOPENING') {
      if (!order) return next({...state, type: 'FAILED'});
      // A bank must not ask for an amount that the checkout hasn't shown.
      return isPaymentInsufficient(order, env)
        ? fail(state, env, t('notConfirmed'))
        : pair(initialState, requestBankPage(env));
    }
    return state.type === 'CHECKING'
      ? waitForBank(state, env, order, !answer.ok && isNetworkError(answer.error))
      : next(state);
  },
  checkAgain: (state, _, env) => (state.type === 'CHECKING' ? pair(state, requestOrder(env)) : next(state)),
});

/** The customer has left the screen with the browser's Back button. */
export const onDispose = ({type}: State, {flags}: SecureEnv): Effects =>
  type === 'ENDED' ? none() : makeAnswerEffect({text: t('notConfirmed')}, flags.errorInvoker);
