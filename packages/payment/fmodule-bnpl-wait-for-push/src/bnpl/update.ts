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
import {
  getCurrentOrderFromEnv,
  isPlaced,
  OrderHttpSchema,
  publicApi as publicOrderApi,
} from '@lmco/smodule-current-order';
import {getErrorHumanMessage, isNetworkError, Paths, publicHttpApi, readAnswer} from '@lmco/smodule-http';
import {makeGoBackEffect, makeResetEffect} from '@lmco/smodule-navigation';
import type {Flags} from '../ids';
import {MODAL_BNPL_WAIT_FOR_PUSH} from '../ids';
import {makeInstallmentStatusEffect} from '../status';
import {t} from '../texts';
import type {Msg} from './messages';
import {msgs} from './messages';
import {urlHasError} from './page-end';
import type {State} from './state';
import {initialState} from './state';

export type BnplEnv = Env<Flags>;

const SUCCESS_PATH = '/success';
const FAILURE_PATH = '/failure';
const REFUSED_STATUS = 422;

/** URLs and links are only hints. Only the server can say that the order is paid. */
const requestStatus = ({id, flags: {orderNumber: number, amount: total, kind}}: BnplEnv): Effects =>
  makeInstallmentStatusEffect(
    {number, total},
    kind,
    {moduleId: id, resultMsg: msgs.bnplStatusReceived.type},
    CHECK_TIMEOUT_MS,
  );

const requestOrder = (
  {id, flags: {orderNumber}}: BnplEnv,
  resultMsg: typeof msgs.orderSeen.type | typeof msgs.shipmentStateReceived.type,
): Effects =>
  publicHttpApi.get({
    path: Paths.Order(orderNumber),
    schema: OrderHttpSchema,
    timeout: CHECK_TIMEOUT_MS,
    invoker: {moduleId: id, resultMsg},
  });

const startChecking = (
  state: State,
  env: BnplEnv,
  why: Pick<State, 'hasBankPageEnded' | 'isReopening'>,
): Update<State> =>
  state.type === 'CHECKING' || state.type === 'ENDED'
    ? next(state)
    : pair({type: 'CHECKING', checks: 1, firstCheckedAt: env.currentTime, ...why}, requestStatus(env));

const end = (
  state: State,
  {flags}: BnplEnv,
  ok: boolean,
  text?: string,
  more?: {
    readonly isHeld?: boolean;
    readonly isOffline?: boolean | undefined;
    readonly isRefused?: boolean;
  },
): Update<State> =>
  pair({...state, type: 'ENDED'}, [makeAnswerEffect({ok, text, ...more}, flags.invoker), makeGoBackEffect()]);

const retryOrEnd = (state: State, env: BnplEnv, text: string, isOffline?: boolean): Update<State> =>
  state.hasBankPageEnded && state.checks < MAX_CHECKS
    ? pair(
        {...state, checks: state.checks + 1},
        makeDelayedDispatchEffect(msgs.checkAgain(), env.id, {timeMs: CHECK_AGAIN_MS}),
      )
    : end(state, env, false, text, {isOffline});

/** Ends the checkout, because its order continues without the customer. */
const waitForPush = (env: BnplEnv): Effects => {
  const order = getCurrentOrderFromEnv(env);
  return [
    makeResetEffect({
      routes: [
        {name: 'StoreScreen'},
        {name: 'CheckoutStack', state: {routes: [{name: MODAL_BNPL_WAIT_FOR_PUSH}]}},
      ],
      index: 1,
    }),
    order ? publicOrderApi.notifyPlaced(order) : none(),
  ];
};

export const bnplInitHandler = (): Update<State> =>
  pair(initialState, makeAddAppStateListenerEffect({type: 'change', resultMsg: msgs.appStateChanged.type}));

export const bnplUpdateHandler = makeUpdate<State, Msg, BnplEnv>({
  modalClosed: (state, _, env) => startChecking(state, env, {hasBankPageEnded: true}),
  checkUrl: (state, url, env) => {
    const {link = env.flags.link} = state;
    const hasPageEnded =
      urlHasError(url) ||
      isBankResultUrl(url, link, SUCCESS_PATH) ||
      isBankResultUrl(url, link, FAILURE_PATH);
    return state.type === 'OPEN' && hasPageEnded
      ? startChecking(state, env, {hasBankPageEnded: true})
      : next(state);
  },
  back: (state, _, env) =>
    state.type === 'CHECKING' && env.currentTime - (state.firstCheckedAt ?? 0) >= MAX_CHECKING_MS
      ? end(state, env, false, t('unsure'), {isOffline: true})
      : startChecking(state, env, {hasBankPageEnded: false}),
  openAgain: (state, _, env) => startChecking(state, env, {hasBankPageEnded: false, isReopening: true}),

  /** Another device may have placed the order in the meantime. Then the bank's page is useless. */
  appStateChanged: (state, {next: now}, env) =>
    pair(state, now === 'active' && state.type === 'OPEN' ? requestOrder(env, msgs.orderSeen.type) : none()),
  orderSeen: (state, answer, env) => {
    const read = readAnswer(answer);
    return read.ok && isPlaced(read.success.order)
      ? startChecking(state, env, {hasBankPageEnded: false})
      : next(state);
  },

  pageFailed: state => next(state.type === 'OPEN' ? {...state, type: 'FAILED'} : state),
  reload: state => next(state.type === 'FAILED' ? {...state, type: 'OPEN'} : state),
  checkAgain: (state, _, env) => (state.type === 'CHECKING' ? pair(state, requestStatus(env)) : next(state)),

  bnplStatusReceived: (state, answer, env) => {
    if (state.type !== 'CHECKING') return next(state);
    const read = readAnswer(answer);
    // The order costs more by now. The checkout shows how much.
    if (!answer.ok && answer.error.status === REFUSED_STATUS)
      return end(state, env, false, getErrorHumanMessage(answer.error.body) || t('notFinished'), {
        isHeld: state.hasBankPageEnded,
      });
    if (!read.ok) return retryOrEnd(state, env, t('unsure'), isNetworkError(read.error));
    switch (read.success.state) {
      case 'approved':
      case 'committed':
      case 'completed':
        return end(state, env, true);
      case 'rejected':
      case 'canceled':
        return end(state, env, false, t('rejected'), {isRefused: true});
      case 'waiting_for_commit':
        return pair(state, requestOrder(env, msgs.shipmentStateReceived.type));
      default:
        // A bank must not ask for an amount that the checkout hasn't shown.
        if (state.isReopening && read.success.amount <= env.flags.amount)
          return next({...initialState, link: read.success.link});
        return retryOrEnd(state, env, t('notFinished'));
    }
  },

  shipmentStateReceived: (state, answer, env) => {
    if (state.type !== 'CHECKING') return next(state);
    const read = readAnswer(answer);
    const isTaken = read.ok && isPlaced(read.success.order);
    return isTaken
      ? pair({...state, type: 'ENDED'}, waitForPush(env))
      : retryOrEnd({...state, hasBankPageEnded: true}, env, t('waiting'));
  },
});

/** The customer has left the screen with the browser's Back button. */
export const onDispose = ({type}: State, {flags}: BnplEnv): Effects =>
  type === 'ENDED' ? none() : makeAnswerEffect({ok: false, text: t('notFinished')}, flags.invoker);
