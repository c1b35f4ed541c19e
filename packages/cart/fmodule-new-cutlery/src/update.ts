import {CartService} from '@lmco/cart-service';
import type {Effects, Update} from '@lmco/core-runtime';
import {
  makeCancelDispatch,
  makeDelayedDispatchEffect,
  makeUpdate,
  next,
  none,
  notifySubscribers,
  pair,
} from '@lmco/core-runtime';
import {publicExternalCartApi} from '@lmco/smodule-extended-cart';
import {publicSnackbarApi} from '@lmco/smodule-snackbar';
import {getCurrentClusterCutleriesAmountFromEnv, readStoredCutlery} from './cart';
import type {CutleryEnv} from './ids';
import type {Msg} from './messages';
import {effectMsgs, makeUpdateClusterMsg, msgs} from './messages';
import type {State} from './state';
import {counterUpdater, MIN_CUTLERIES_AMOUNT, makeInitialState, toOffState} from './state';
import {t} from './texts';

const WRITE_DELAY_MS = 1500;

const getTimerId = ({id}: CutleryEnv): string => `cartcutlery_patch/${id}`;

const readAmount = (env: CutleryEnv): number =>
  getCurrentClusterCutleriesAmountFromEnv(env, CartService.isEnabled);

export const init = (env: CutleryEnv): Update<State> =>
  pair(
    makeInitialState({cutleriesAmount: readAmount(env)}),
    effectMsgs.subscribeToCart({instanceId: env.id, msgType: msgs.CART_CHANGED.type}),
  );

const notifyAmountSubscribers = ({data}: State): Effects =>
  notifySubscribers(Object.values(data.subscriptions));

export const makeMaxNotificationEffect = (): Effects =>
  publicSnackbarApi.showSnackbar({text: t('maxCutleriesAmountNotification')});

/** Presses in quick succession are sent in one request. */
export const makeDebouncedUpdateClusterEffect = (amount: number, env: CutleryEnv): Effects => [
  makeCancelDispatch(getTimerId(env)),
  makeDelayedDispatchEffect(makeUpdateClusterMsg(amount), env.id, {
    timeMs: WRITE_DELAY_MS,
    id: getTimerId(env),
  }),
];

const accept = (changed: State, env: CutleryEnv): Update<State> => {
  const state = counterUpdater(changed, {isChanged: true});
  return pair(state, [
    notifyAmountSubscribers(state),
    makeDebouncedUpdateClusterEffect(state.data.cutleriesAmount, env),
  ]);
};

const send = ({data: {cutleriesAmount}}: State, env: CutleryEnv): Effects => {
  const stored = readStoredCutlery(env, CartService.isEnabled);
  if (!stored) return none();
  const {retailerId, rteExtensions} = stored;
  const payload = [
    ...rteExtensions.filter(other => other.retailerId !== retailerId),
    {retailerId, cutleryQuantity: cutleriesAmount},
  ];
  const msgType = msgs.CLUSTER_UPDATED.type;
  return CartService.isEnabled
    ? effectMsgs.changeCutleryCount({payload, retailerId, msgType})
    : publicExternalCartApi.changeCutlery(payload, {moduleId: env.id, msg: msgType});
};

/** Sends one request at a time. Changes made meanwhile are sent after the response. */
const write = (state: State, env: CutleryEnv): Update<State> => {
  const {isChanged, isWriting} = state.data;
  if (!isChanged || isWriting) return next(state);
  // The restaurant is no longer in the cart.
  if (!readStoredCutlery(env, CartService.isEnabled)) return next(counterUpdater(state, {isChanged: false}));
  return pair(counterUpdater(state, {isChanged: false, isWriting: true}), [
    makeCancelDispatch(getTimerId(env)),
    send(state, env),
  ]);
};

const showStoredAmount = (state: State, env: CutleryEnv): Update<State> => {
  const cutleriesAmount = readAmount(env);
  if (cutleriesAmount === state.data.cutleriesAmount) return next(state);
  const shown = counterUpdater(state, {cutleriesAmount});
  return pair(shown, notifyAmountSubscribers(shown));
};

export const update = makeUpdate<State, Msg, CutleryEnv>({
  ADD_ONE_CUTLERY_SET: (state, _, env) =>
    state.data.isAtMaximum
      ? pair(state, makeMaxNotificationEffect())
      : accept(counterUpdater(state, {cutleriesAmount: state.data.cutleriesAmount + 1}), env),

  REMOVE_ONE_CUTLERY_SET: (state, _, env) => {
    const {cutleriesAmount, isAtMinimum, isEnabled} = state.data;
    if (!isEnabled) return next(state);
    return accept(
      isAtMinimum ? toOffState(state) : counterUpdater(state, {cutleriesAmount: cutleriesAmount - 1}),
      env,
    );
  },

  SWITCH_CUTLERY_ENABLED: (state, _, env) =>
    accept(
      state.data.isEnabled
        ? toOffState(state)
        : counterUpdater(state, {cutleriesAmount: MIN_CUTLERIES_AMOUNT}),
      env,
    ),

  UPDATE_CLUSTER: (state, _, env) => write(state, env),
  FLUSH: (state, _, env) => write(state, env),

  CLUSTER_UPDATED: (state, {ok}, env) => {
    const answered = counterUpdater(state, {isWriting: false});
    if (answered.data.isChanged) return write(answered, env);
    if (ok) return next(answered);
    const [shown, effects] = showStoredAmount(answered, env);
    return pair(shown, [effects, publicSnackbarApi.showSnackbar({text: t('notWritten')})]);
  },

  CART_CHANGED: (state, _, env) =>
    state.data.isChanged || state.data.isWriting ? next(state) : showStoredAmount(state, env),

  SUBSCRIBE: (state, subscriber) => {
    const subscriptions = {...state.data.subscriptions, [subscriber.moduleId]: subscriber};
    return next(counterUpdater(state, {subscriptions}));
  },
  UNSUBSCRIBE: (state, {moduleId}) => {
    const {[moduleId]: _, ...subscriptions} = state.data.subscriptions;
    return next(counterUpdater(state, {subscriptions}));
  },
});

/** If the customer leaves the cart right after a press, the change is sent all the same. */
export const onDispose = (state: State, env: CutleryEnv): Effects =>
  state.data.isChanged ? [makeCancelDispatch(getTimerId(env)), send(state, env)] : none();
