/*
 * This decides how a payment by instalments on the bank's page has ended. Closing the page,
 * reaching an end address and going back all lead to one status request, whose answer ends the
 * screen, is asked for again after a pause, or sends the module to look at the order itself. The
 * state goes from OPEN, or FAILED when the page didn't load, through CHECKING to ENDED. ENDED also
 * tells onDispose that nothing is left to answer.
 */
import type {Effects, Env, Update} from '@lmco/core-runtime';
import {makeAnswerEffect, makeDelayedDispatchEffect, makeUpdate, next, none, pair} from '@lmco/core-runtime';
import {endsOn} from '@lmco/smodule-bank-page';
import {getCurrentOrderFromEnv, OrderHttpSchema, publicApi} from '@lmco/smodule-current-order';
import {Paths, publicHttpApi, readAnswer} from '@lmco/smodule-http';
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

/** The bank's word may reach the service a moment after the customer has seen it. */
const MOST_CHECKS = 4;
const CHECK_AGAIN_MS = 1500;

/** Addresses and links are hints: only the service says "paid". */
const askForStatus = ({id, flags: {orderNumber, kind}}: BnplEnv): Effects =>
  makeInstallmentStatusEffect(orderNumber, kind, {moduleId: id, resultMsg: msgs.bnplStatusReceived.type});

/**
 * Starts a round only from OPEN or FAILED, so an end address followed by the closing of the page
 * doesn't ask twice or set the count back.
 */
const check = (state: State, env: BnplEnv, isPageOver: boolean): Update<State> =>
  state.type === 'CHECKING' || state.type === 'ENDED'
    ? next(state)
    : pair({type: 'CHECKING', checks: 1, isPageOver}, askForStatus(env));

/**
 * The state becomes ENDED in the same update that answers, so leaving the screen doesn't make
 * onDispose answer a second time.
 */
const end = (state: State, {flags}: BnplEnv, ok: boolean, text?: string): Update<State> =>
  pair({...state, type: 'ENDED'}, [makeAnswerEffect({ok, text}, flags.invoker), makeGoBackEffect()]);

/**
 * The first request counts as 1, so with a limit of 4 there are at most three more, each after
 * 1500 ms: about 4.5 seconds of pauses besides the requests. If the page wasn't over, the first
 * unclear answer ends the round.
 */
const checkAgainOr = (state: State, env: BnplEnv, text: string): Update<State> =>
  state.isPageOver && state.checks < MOST_CHECKS
    ? pair(
        {...state, checks: state.checks + 1},
        makeDelayedDispatchEffect(msgs.checkAgain(), env.id, {timeMs: CHECK_AGAIN_MS}),
      )
    : end(state, env, false, text);

/** The checkout ends here: its order is on its way without the customer. */
const waitForPush = (env: BnplEnv): Effects => {
  // Without an order only the telling is left out; the reset is made all the same. It puts the
  // store below the waiting screen, so the way back leads there and not into the checkout.
  const order = getCurrentOrderFromEnv(env);
  return [
    makeResetEffect({
      routes: [
        {name: 'StoreScreen'},
        {name: 'CheckoutStack', state: {routes: [{name: MODAL_BNPL_WAIT_FOR_PUSH}]}},
      ],
      index: 1,
    }),
    order ? publicApi.tellPlaced(order) : none(),
  ];
};

export const bnplInitHandler = (): Update<State> => next(initialState);

/**
 * Answers, delayed messages and page events can come when the state has moved on, so the handlers
 * look at its type first and leave it as it is when they come too late.
 */
export const bnplUpdateHandler = makeUpdate<State, Msg, BnplEnv>({
  modalClosed: (state, _, env) => check(state, env, true),
  checkUrl: (state, url, env) => {
    const {link} = env.flags;
    const isOver = urlHasError(url) || endsOn(url, link, SUCCESS_PATH) || endsOn(url, link, FAILURE_PATH);
    return state.type === 'OPEN' && isOver ? check(state, env, true) : next(state);
  },
  // Here the page may be unfinished, so an unclear status ends with a "no" at once instead of
  // being asked for again.
  back: (state, _, env) => check(state, env, false),

  // A load error during a check must not replace CHECKING, or the answer underway would be
  // dropped.
  pageFailed: state => next(state.type === 'OPEN' ? {...state, type: 'FAILED'} : state),
  reload: state => next(state.type === 'FAILED' ? initialState : state),
  checkAgain: (state, _, env) => (state.type === 'CHECKING' ? pair(state, askForStatus(env)) : next(state)),

  bnplStatusReceived: (state, answer, env) => {
    if (state.type !== 'CHECKING') return next(state);
    const read = readAnswer(answer);
    // An answer that can't be read says nothing about the payment, so it is treated as unfinished
    // and not as a refusal.
    if (!read.ok) return checkAgainOr(state, env, t('unsure'));
    switch (read.success.state) {
      case 'approved':
      case 'committed':
      case 'completed':
        return end(state, env, true);
      case 'rejected':
      case 'canceled':
        return end(state, env, false, t('rejected'));
      // This status alone doesn't settle it: the state stays CHECKING until the order has been
      // fetched and shipmentStateReceived decides.
      case 'waiting_for_commit':
        return pair(
          state,
          publicHttpApi.get({
            path: Paths.Order(env.flags.orderNumber),
            schema: OrderHttpSchema,
            invoker: {moduleId: env.id, resultMsg: msgs.shipmentStateReceived.type},
          }),
        );
      // Any state not named above, an unknown one too, counts as unfinished and never as paid.
      default:
        return checkAgainOr(state, env, t('notFinished'));
    }
  },

  shipmentStateReceived: (state, answer, env) => {
    if (state.type !== 'CHECKING') return next(state);
    const read = readAnswer(answer);
    // An order that is still a cart, or couldn't be read, is not taken yet.
    const isTaken = read.ok && read.success.order.state !== 'cart';
    // Setting isPageOver lets the status be asked for again even if the round began with a step
    // back. The count goes on, so both kinds of request share one limit.
    return isTaken
      ? pair({...state, type: 'ENDED'}, waitForPush(env))
      : checkAgainOr({...state, isPageOver: true}, env, t('waiting'));
  },
});

/** The screen was left by the browser's own way back. */
export const onDispose = ({type}: State, {flags}: BnplEnv): Effects =>
  type === 'ENDED' ? none() : makeAnswerEffect({ok: false, text: t('notFinished')}, flags.invoker);
