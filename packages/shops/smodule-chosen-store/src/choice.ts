import {CartService, MoveDeclinedError} from '@lmco/cart-service';
import type {Effects, Env, Handlers, Update} from '@lmco/core-runtime';
import {makeAnswerEffect, makeErrRes, next, none, pair} from '@lmco/core-runtime';
import {EShippingMethodKind, isEqual} from '@lmco/core-utils';
import {makeGlobalLoaderHideEffect} from '@lmco/smodule-global-loader';
import {extraOf, readAnswer} from '@lmco/smodule-http';
import {publicSnackbarApi} from '@lmco/smodule-snackbar';
import {makeLoadStoreEffect} from '@lmco/smodule-stores';
import {withoutStore} from './chosen';
import {makeAwaitCartEffect, makeSelectPickupStoreEffect, makeSelectStoreEffect} from './effects';
import {chosenStore, instanceModuleId as LOADER} from './ids';
import type {AskedChoice, Msg, StoreSelection} from './messages';
import {msgs} from './messages';
import {makeLoaderEffect, preparePage} from './page';
import {mapChosenStore} from './records';
import {getShippingMethodOf} from './shipping';
import type {Choice, State} from './state';
import {t} from './texts';

// The order moves to one store at a time. If the customer presses another store in the meantime, that one is
// selected instead: at once, or after the current move if it can't be cancelled any more.

const answer = (selection: AskedChoice | undefined, result: StoreSelection): Effects =>
  selection?.invoker ? makeAnswerEffect(result, selection.invoker) : none();

export const makeChoiceReplacedError = (): Error => new Error('Another store is being chosen');

const refuse = (selection: AskedChoice | undefined): Effects =>
  answer(selection, makeErrRes(makeChoiceReplacedError()));

export const showNotSelected = (): Effects => publicSnackbarApi.showSnackbar({text: t('notSelected')});

/** Drops the store and the link that are waiting, because only the newest selection counts. */
export const cancelQueuedChoices = (state: State): Update<State> =>
  pair({...state, nextChoice: undefined, link: undefined}, refuse(state.nextChoice));

const takeTurn = ({nextChoice, link}: State): Effects =>
  nextChoice
    ? chosenStore.send(msgs.SELECT_STORE(nextChoice))
    : link
      ? chosenStore.send(msgs.SELECT_STORE_WITH_INITIAL_DEEPLINK(link))
      : none();

/** Answers the invoker, and starts the selection that is waiting. */
export const endChoice = (state: State, result: StoreSelection): Update<State> => {
  if (!state.choice) return next(state);
  return pair({...state, choice: undefined, nextChoice: undefined}, [
    makeGlobalLoaderHideEffect(LOADER),
    answer(state.choice.selection, result),
    takeTurn(state),
  ]);
};

/** The previous store stays the chosen one, unless the order has moved to another address in the meantime. */
export const giveUpChoice = (state: State, error: unknown): Update<State> => {
  const [left, effects] = state.choice?.hasMoved ? withoutStore(state) : next(state);
  const [ended, ending] = endChoice(left, makeErrRes(error));
  return pair(ended, [effects, ending]);
};

export const failChoice = (state: State, error: unknown): Update<State> => {
  const [ended, effects] = giveUpChoice(state, error);
  // No message if the customer has declined, or if another selection follows.
  const isNews = !(error instanceof MoveDeclinedError) && !state.nextChoice && !state.link;
  return pair(ended, [effects, isNews ? showNotSelected() : none()]);
};

/**
 * Whether the cart must load first, because it decides about the delivery method, or whether the customer
 * only looks at the store.
 */
const isCartNeeded = ({shippingMethod}: AskedChoice): boolean =>
  CartService.isEnabled &&
  (CartService.isCartAwaited()
    ? shippingMethod !== EShippingMethodKind.COURIER
    : shippingMethod === EShippingMethodKind.PICKUP && CartService.getCart() !== null);

/** Whether all data for moving the order is known. From then on, the move can't be cancelled. */
export const isOrderSent = ({selection, known}: Choice): boolean =>
  known === undefined ||
  (known.isCart === true &&
    (known.store !== undefined || selection.shippingMethod !== EShippingMethodKind.PICKUP));

const askForRest = (selection: AskedChoice, {id}: Env): Effects => {
  const {storeId, shippingAddress: address, shippingMethod} = selection;
  return [
    makeAwaitCartEffect({selection, resultMsg: msgs.wayKnown.type}),
    shippingMethod === EShippingMethodKind.PICKUP
      ? makeLoadStoreEffect({storeId, address, shippingMethod}, selection, {
          moduleId: id,
          resultMsg: msgs.placeKnown.type,
        })
      : none(),
  ];
};

const continueChoice = (state: State, choice: Choice, env: Env): Update<State> => {
  const choosing = {...state, choice};
  if (!isOrderSent(choice)) return next(choosing);
  const {selection, known} = choice;
  const shippingMethod = selection.shippingMethod ?? getShippingMethodOf(env, selection.storeId);
  const request = {...selection, store: known?.store ?? selection.store, shippingMethod, state: choosing};
  return pair(
    choosing,
    shippingMethod === EShippingMethodKind.PICKUP
      ? makeSelectPickupStoreEffect(request)
      : makeSelectStoreEffect(request),
  );
};

/** Ignores data that was requested for an earlier selection. */
const addKnownData = (
  state: State,
  selection: AskedChoice,
  news: Choice['known'],
  env: Env,
): Update<State> =>
  state.choice?.selection === selection
    ? continueChoice(state, {...state.choice, known: {...state.choice.known, ...news}}, env)
    : next(state);

const startChoice = (state: State, selection: AskedChoice, env: Env): Update<State> => {
  const isAsking = isCartNeeded(selection);
  const free = {...state, commit: undefined, isLinkedStoreUnavailable: false};
  const [begun, effects] = continueChoice(
    free,
    {selection, known: isAsking ? {} : undefined, hasMoved: false},
    env,
  );
  return pair(begun, [
    selection.needNavigateToDetails === false ? none() : preparePage(selection, env),
    isAsking ? askForRest(selection, env) : none(),
    effects,
  ]);
};

export const choiceHandlers = {
  SELECT_STORE: (state, selection, env) => {
    const {choice} = state;
    // The same store was pressed twice.
    if (choice && isEqual(choice.selection, selection)) return pair(state, refuse(selection));
    const [alone, refusal] = cancelQueuedChoices(state);
    const loader = selection.needNavigateToDetails === false ? none() : makeLoaderEffect(LOADER, state, env);
    if (choice && isOrderSent(choice)) return pair({...alone, nextChoice: selection}, [refusal, loader]);
    const [free, ending] = giveUpChoice(alone, makeChoiceReplacedError());
    const [begun, effects] = startChoice(free, selection, env);
    return pair(begun, [refusal, ending, loader, effects]);
  },

  wayKnown: (state, selection, env) => addKnownData(state, selection, {isCart: true}, env),

  placeKnown: (state, response, env) => {
    const selection = extraOf(response);
    if (state.choice?.selection !== selection) return next(state);
    const result = readAnswer(response);
    return result.ok
      ? addKnownData(state, selection, {store: mapChosenStore(result.success.store)}, env)
      : failChoice(state, result.error);
  },

  SELECT_STORE_END: (state, error) =>
    failChoice(state, error ?? new Error('The order has not moved to the store')),
} satisfies Partial<Handlers<State, Msg, Env>>;
