import {CartService, MoveDeclinedError} from '@lmco/cart-service';
import type {Effects, Env, Handlers, Update} from '@lmco/core-runtime';
import {makeAnswerEffect, makeErrRes, next, none, pair} from '@lmco/core-runtime';
import {EShippingMethodKind, isEqual} from '@lmco/core-utils';
import {makeGlobalLoaderHideEffect} from '@lmco/smodule-global-loader';
import {extraOf, readAnswer} from '@lmco/smodule-http';
import {publicSnackbarApi} from '@lmco/smodule-snackbar';
import {makeLoadStoreEffect} from '@lmco/smodule-stores';
import {clearChosenStore} from './chosen';
import {makeAwaitCartEffect, makeSelectPickupStoreEffect, makeSelectStoreEffect} from './effects';
import {chosenStore, instanceModuleId as LOADER} from './ids';
import type {Msg, RequestedStoreChoice, StoreSelection} from './messages';
import {msgs} from './messages';
import {makeLoaderEffect, preloadStoreScreen} from './page';
import {mapChosenStore} from './records';
import {getShippingMethodOf} from './shipping';
import type {Choice, State} from './state';
import {t} from './texts';

// The order moves to one store at a time. If the customer presses another store in the meantime, that one is
// selected instead: at once, or after the current move if it can't be cancelled any more.

const answer = (selection: RequestedStoreChoice | undefined, result: StoreSelection): Effects =>
  selection?.invoker ? makeAnswerEffect(result, selection.invoker) : none();

export const makeChoiceReplacedError = (): Error => new Error('Another store is being chosen');

const rejectAsReplaced = (selection: RequestedStoreChoice | undefined): Effects =>
  answer(selection, makeErrRes(makeChoiceReplacedError()));

export const showNotSelected = (): Effects => publicSnackbarApi.showSnackbar({text: t('notSelected')});

/** Drops the store and the link that are waiting, because only the newest selection counts. */
export const cancelQueuedChoices = (state: State): Update<State> =>
  pair({...state, queuedChoice: undefined, link: undefined}, rejectAsReplaced(state.queuedChoice));

const startQueuedChoice = ({queuedChoice, link}: State): Effects =>
  queuedChoice
    ? chosenStore.send(msgs.SELECT_STORE(queuedChoice))
    : link
      ? chosenStore.send(msgs.SELECT_STORE_WITH_INITIAL_DEEPLINK(link))
      : none();

/** Answers the invoker, and starts the selection that is waiting. */
export const endChoice = (state: State, result: StoreSelection): Update<State> => {
  if (!state.choice) return next(state);
  return pair({...state, choice: undefined, queuedChoice: undefined}, [
    makeGlobalLoaderHideEffect(LOADER),
    answer(state.choice.selection, result),
    startQueuedChoice(state),
  ]);
};

/** The previous store stays the chosen one, unless the order has moved to another address in the meantime. */
export const failChoiceSilently = (state: State, error: unknown): Update<State> => {
  const [withValidStore, effects] = state.choice?.hasAddressChanged ? clearChosenStore(state) : next(state);
  const [withoutChoice, endEffects] = endChoice(withValidStore, makeErrRes(error));
  return pair(withoutChoice, [effects, endEffects]);
};

export const failChoice = (state: State, error: unknown): Update<State> => {
  const [withoutChoice, effects] = failChoiceSilently(state, error);
  // No message if the customer has declined, or if another selection follows.
  const shouldShowError = !(error instanceof MoveDeclinedError) && !state.queuedChoice && !state.link;
  return pair(withoutChoice, [effects, shouldShowError ? showNotSelected() : none()]);
};

/**
 * Whether the cart must load first, because it decides about the delivery method, or whether the customer
 * only looks at the store.
 */
const isCartNeeded = ({shippingMethod}: RequestedStoreChoice): boolean =>
  CartService.isEnabled &&
  (CartService.isCartAwaited()
    ? shippingMethod !== EShippingMethodKind.COURIER
    : shippingMethod === EShippingMethodKind.PICKUP && CartService.getCart() !== null);

/** Whether all data for moving the order is known. From then on, the move can't be cancelled. */
export const hasCartMoveStarted = ({selection, loadedData}: Choice): boolean =>
  loadedData === undefined ||
  (loadedData.isCartLoaded === true &&
    (loadedData.store !== undefined || selection.shippingMethod !== EShippingMethodKind.PICKUP));

const loadMissingData = (selection: RequestedStoreChoice, {id}: Env): Effects => {
  const {storeId, shippingAddress: address, shippingMethod} = selection;
  return [
    makeAwaitCartEffect({selection, resultMsg: msgs.cartLoaded.type}),
    shippingMethod === EShippingMethodKind.PICKUP
      ? makeLoadStoreEffect({storeId, address, shippingMethod}, selection, {
          moduleId: id,
          resultMsg: msgs.pickupStoreLoaded.type,
        })
      : none(),
  ];
};

const moveCartWhenReady = (state: State, choice: Choice, env: Env): Update<State> => {
  const choosing = {...state, choice};
  if (!hasCartMoveStarted(choice)) return next(choosing);
  const {selection, loadedData} = choice;
  const shippingMethod = selection.shippingMethod ?? getShippingMethodOf(env, selection.storeId);
  const request = {
    ...selection,
    store: loadedData?.store ?? selection.store,
    shippingMethod,
    state: choosing,
  };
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
  selection: RequestedStoreChoice,
  newData: Choice['loadedData'],
  env: Env,
): Update<State> =>
  state.choice?.selection === selection
    ? moveCartWhenReady(state, {...state.choice, loadedData: {...state.choice.loadedData, ...newData}}, env)
    : next(state);

const startChoice = (state: State, selection: RequestedStoreChoice, env: Env): Update<State> => {
  const needsMoreData = isCartNeeded(selection);
  const resetState = {...state, commit: undefined, isLinkedStoreUnavailable: false};
  const [startedState, effects] = moveCartWhenReady(
    resetState,
    {selection, loadedData: needsMoreData ? {} : undefined, hasAddressChanged: false},
    env,
  );
  return pair(startedState, [
    selection.needNavigateToDetails === false ? none() : preloadStoreScreen(selection, env),
    needsMoreData ? loadMissingData(selection, env) : none(),
    effects,
  ]);
};

export const choiceHandlers = {
  SELECT_STORE: (state, selection, env) => {
    const {choice} = state;
    // The same store was pressed twice.
    if (choice && isEqual(choice.selection, selection)) return pair(state, rejectAsReplaced(selection));
    const [withoutQueue, rejectEffects] = cancelQueuedChoices(state);
    const loader = selection.needNavigateToDetails === false ? none() : makeLoaderEffect(LOADER, state, env);
    if (choice && hasCartMoveStarted(choice))
      return pair({...withoutQueue, queuedChoice: selection}, [rejectEffects, loader]);
    const [resetState, endEffects] = failChoiceSilently(withoutQueue, makeChoiceReplacedError());
    const [startedState, effects] = startChoice(resetState, selection, env);
    return pair(startedState, [rejectEffects, endEffects, loader, effects]);
  },

  cartLoaded: (state, selection, env) => addKnownData(state, selection, {isCartLoaded: true}, env),

  pickupStoreLoaded: (state, response, env) => {
    const selection = extraOf(response);
    if (state.choice?.selection !== selection) return next(state);
    const result = readAnswer(response);
    return result.ok
      ? addKnownData(state, selection, {store: mapChosenStore(result.success.store)}, env)
      : failChoice(state, result.error);
  },

  SELECT_STORE_END: (state, error) =>
    failChoice(state, error ?? new Error('The order was not assigned to the store')),
} satisfies Partial<Handlers<State, Msg, Env>>;
