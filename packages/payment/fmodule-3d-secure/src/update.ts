import {makeAddAppStateListenerEffect} from '@lmco/core-device';
import type {Effects, Env, Update} from '@lmco/core-runtime';
import {makeAnswerEffect, makeDelayedDispatchEffect, makeUpdate, next, none, pair} from '@lmco/core-runtime';
import {
  CHECK_AGAIN_MS,
  CHECK_TIMEOUT_MS,
  isBankResultUrl,
  MAX_CHECKING_MS,
  MOST_CHECKS,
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
const REFUSED = 422;

/**
 * If the connection comes and goes after a payment, the customer waits this long before they read that the
 * result is unknown.
 */
const CONNECTION_PATIENCE_MS = 30_000;

const askForPage = ({id, flags: {orderNumber, total}}: SecureEnv): Effects =>
  publicHttpApi.post({
    path: confirmationPath(orderNumber),
    data: {total},
    schema: ConfirmationHttpSchema,
    invoker: {moduleId: id, resultMsg: msgs.confirmationReceived.type},
  });

/** URLs are only hints. Only the server can say that the order is paid. */
const askService = ({id, flags: {orderNumber}}: SecureEnv): Effects =>
  publicHttpApi.get({
    path: Paths.Order(orderNumber),
    schema: OrderHttpSchema,
    isBackgroundTask: true,
    timeout: CHECK_TIMEOUT_MS,
    invoker: {moduleId: id, resultMsg: msgs.orderReceived.type},
  });

const check = (state: State, env: SecureEnv, told?: BankPageResult): Update<State> =>
  pair(
    {type: 'CHECKING', data: {...state.data, checks: 1, told, firstCheckedAt: env.currentTime}},
    askService(env),
  );

const end = (state: State, answer: Effects): Update<State> =>
  pair({...state, type: 'ENDED'}, [answer, makeGoBackEffect()]);

type Failure = {readonly isOffline?: boolean; readonly isRefused?: boolean};

const fail = (state: State, {flags}: SecureEnv, text: string, why: Failure = {}): Update<State> =>
  end(state, makeAnswerEffect({text, isHeld: state.data.told === 'paid', ...why}, flags.errorInvoker));

type Order = CurrentOrderAnswer['order'];

/** Whether another device has chosen another payment tool. */
const isOfOtherTool = ({paymentTool}: Order, {flags: {toolId}}: SecureEnv): boolean =>
  toolId !== undefined && paymentTool?.id !== toolId;

/** Whether nothing is left to pay. An order that is placed no longer needs a result from this bank. */
const isSettled = (order: Order, env: SecureEnv): boolean =>
  !order.payment?.isFinalizationNeeded && (isPlaced(order) || !isOfOtherTool(order, env));

/** Whether the payment can't cover the order, because it costs more by now or has another payment tool. */
const isAnother = (order: Order, env: SecureEnv): boolean =>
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
  const {checks, told} = state.data;
  const isTunnel = isOffline && told === 'paid';
  const isWorthWaiting = order === undefined || (told === 'paid' && !isAnother(order, env));
  if (
    isTunnel ? !hasCheckedFor(state, env, CONNECTION_PATIENCE_MS) : isWorthWaiting && checks < MOST_CHECKS
  ) {
    return pair(
      {...state, data: {...state.data, checks: isTunnel ? checks : checks + 1}},
      makeDelayedDispatchEffect(msgs.checkAgain(), env.id, {timeMs: CHECK_AGAIN_MS}),
    );
  }
  if (!order || told === 'paid') return fail(state, env, t('unsure'), {isOffline});
  return told === 'refused'
    ? fail(state, env, t('refused'), {isRefused: true})
    : fail(state, env, t('notConfirmed'));
};

export const initHandler = (env: SecureEnv): Update<State> =>
  pair(initialState, [
    askForPage(env),
    makeAddAppStateListenerEffect({type: 'change', resultMsg: msgs.appStateChanged.type}),
  ]);

export const updateHandler = makeUpdate<State, Msg, SecureEnv>({
  confirmationReceived: (state, answer, env) => {
    if (state.type !== 'LOADING') return next(state);
    const read = readAnswer(answer);
    // The order costs more by now. The checkout shows how much.
    if (!answer.ok && answer.error.status === REFUSED)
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
    const begun = state.data.webViewSource?.uri;
    if (state.type !== 'LOADED' || begun === undefined) return next(state);
    if (isBankResultUrl(url, begun, SUCCESS_PATH)) return check(state, env, 'paid');
    return isBankResultUrl(url, begun, FAILURE_PATH) ? check(state, env, 'refused') : next(state);
  },

  pageFailed: state => next(state.type === 'LOADED' ? {...state, type: 'FAILED'} : state),
  reload: (state, _, env) =>
    state.type === 'FAILED' || state.type === 'LOADED'
      ? pair({...initialState, type: 'REOPENING'}, askService(env))
      : next(state),
  /** Another device may have placed the order in the meantime. Then the bank's page is useless. */
  appStateChanged: (state, {next: now}, env) =>
    pair(state, now === 'active' && state.type === 'LOADED' ? askService(env) : none()),

  // A customer who goes back may have confirmed the payment in the bank's app.
  back: (state, _, env) => {
    if (state.type === 'ENDED') return next(state);
    if (state.type !== 'CHECKING') return check(state, env);
    return hasCheckedFor(state, env, MAX_CHECKING_MS)
      ? fail(state, env, t('unsure'), {isOffline: true})
      : next(state);
  },

  orderReceived: (state, answer, env) => {
    if (state.type === 'ENDED') return next(state);
    const read = readAnswer(answer);
    const order = read.ok ? read.success.order : undefined;
    if (order && isSettled(order, env))
      return end(state, makeAnswerEffect({ok: true} as const, env.flags.invoker));
    if (state.type === 'REOPENING') {
      if (!order) return next({...state, type: 'FAILED'});
      // A bank must not ask for an amount that the checkout hasn't shown.
      return isAnother(order, env)
        ? fail(state, env, t('notConfirmed'))
        : pair(initialState, askForPage(env));
    }
    return state.type === 'CHECKING'
      ? waitForBank(state, env, order, !answer.ok && isNetworkError(answer.error))
      : next(state);
  },
  checkAgain: (state, _, env) => (state.type === 'CHECKING' ? pair(state, askService(env)) : next(state)),
});

/** The customer has left the screen with the browser's Back button. */
export const onDispose = ({type}: State, {flags}: SecureEnv): Effects =>
  type === 'ENDED' ? none() : makeAnswerEffect({text: t('notConfirmed')}, flags.errorInvoker);
