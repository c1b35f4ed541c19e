import {makeStartBackgroundTaskEffect} from '@lmco/core-device';
import type {Effects, Update} from '@lmco/core-runtime';
import {makeUpdate, next, none, pair} from '@lmco/core-runtime';
import {sortedPaymentToolsPublicApi} from '@lmco/fmodule-new-sorted-payment-tools';
import {checkoutProcessingModalApi} from '@lmco/fmodule-processing-modal';
import {getOrderPayerId, publicB2BCoreApi} from '@lmco/smodule-b2b-core';
import type {CurrentOrder, CurrentOrderAnswer} from '@lmco/smodule-current-order';
import {
  convertToOrder,
  getCurrentOrderFromEnv,
  getIsCheckoutElsewhere,
  getIsCurrentOrderBusy,
  getPriceToPay,
  publicApi,
} from '@lmco/smodule-current-order';
import {makeGlobalLoaderHideEffect, makeGlobalLoaderShowEffect} from '@lmco/smodule-global-loader';
import {HttpErrorImpl, readAnswer} from '@lmco/smodule-http';
import {publicRootApi} from '@lmco/smodule-root';
import {analyticsEffects} from '../analytics/effects';
import {effectMsgs} from '../checkout/effects';
import type {CheckoutEnv} from '../checkout/env';
import {invalidFormHandler} from '../checkout/invalid-form';
import type {CheckoutState} from '../checkout/state';
import {setIsLoadingAndGetState} from '../checkout/state';
import {forgetForm} from '../checkout/way-out';
import {unfinishedPayment} from '../unfinished/ids';
import {msgs as unfinishedMsgs} from '../unfinished/messages';
import type {UnfinishedPayment} from '../unfinished/stored';
import {describePayment, forgetPayment, isPaid, isPaymentFor, rememberPayment} from '../unfinished/stored';
import {makeOrderAnew, refuseOtherGoods} from './anew';
import {
  awaitChoices,
  beginPlacing,
  describeInvalidOrder,
  findInvoiceNeed,
  getHour,
  getTool,
  hideNotice,
  leadToPayer,
} from './begin';
import {CHECKOUT_BACKGROUND_TASK_ID, getCompletionOptions} from './complete';
import {COMPLETION_ERROR_CODES, getErrorCode} from './complete-errors';
import {
  askForOrder,
  beginCompletion,
  checkOrder,
  completeOrderEndHandler,
  describeNotPlaced,
  fail,
  isUnsure,
  showPlacedBefore,
  succeed,
  withPlacing,
} from './completion-end';
import type {PlacingMsg} from './messages';
import {placingMsgs} from './messages';
import {makeNavigateToCompletedOrderEffect, makeNavigateToOrderScreenEffect} from './order-screen';
import {createOrderValidator} from './order-validator';
import {finishPayment, goOnInParts, stopQuietly} from './payment-end';
import {isFinishedByCustomer, startPayment} from './payment-ways';
import {orderApi} from './place';
import type {Reason} from './refusals';
import {readReason} from './refusals';
import {placeAndCompleteOrderHandler} from './router';
import {describeGoods, isOrderOf} from './shown';
import type {PlacingStep} from './state';
import {t} from './texts';

const api = {...orderApi, completeOrderEndHandler};

/** Both steps at the service, with the order as it is now. */
const route = (
  msg: PlacingMsg,
  state: CheckoutState,
  env: CheckoutEnv,
  order = getCurrentOrderFromEnv(env),
): Update<CheckoutState> =>
  placeAndCompleteOrderHandler(
    msg,
    state,
    env,
    state.formInstanceId ?? '',
    order,
    api,
    getCompletionOptions(),
  );

/** Nothing is left to be paid, as far as the app knows. Only the service's word counts: it refuses an order that isn't paid. */
const complete = (state: CheckoutState, env: CheckoutEnv, order: CurrentOrder): Update<CheckoutState> => {
  const paid = {...order, payment: {isFinalizationNeeded: false}};
  const [completing, effects] = route(
    placingMsgs.OrderAttrsChanged(undefined),
    beginCompletion(state, env, paid),
    env,
    paid,
  );
  return pair(completing, [
    checkoutProcessingModalApi.setVisibleStatus({isVisible: true}),
    analyticsEffects.progressBarViewed({order, paymentTool: getTool(state, env)}),
    effects,
  ]);
};

const describeOtherHour = ({placing: {outcome}}: CheckoutState): Reason => {
  const isHeld = outcome?.reason.isHeld;
  return {place: 'slot', text: t(isHeld ? 'errors.hourChangedAtBank' : 'errors.hourChanged'), isHeld};
};

/** Another tab or phone has chosen for whom the order is: nobody pays for whom they haven't seen. */
const refuseOtherPayer = (
  state: CheckoutState,
  env: CheckoutEnv,
  {company}: CurrentOrder,
): Update<CheckoutState> => {
  const isHeld = state.placing.outcome?.reason.isHeld;
  const text = company?.id
    ? t('errors.payerChanged', {payer: company.name ?? ''})
    : t('errors.payerChangedToPerson');
  const [failed, effects] = fail(state, env, {place: 'none', text, isHeld});
  return pair(failed, [effects, publicB2BCoreApi.syncScenario()]);
};

/** The attributes are written; what the order says now decides. */
const goOn = (state: CheckoutState, env: CheckoutEnv, order: CurrentOrder): Update<CheckoutState> => {
  if (getIsCheckoutElsewhere(env)) return refuseOtherGoods(state, env);
  const price = getPriceToPay(order);
  const address = order.address?.fullAddress ?? '';
  const goods = describeGoods(order);
  const {shownTotal = price, shownAddress = address, shownGoods = goods} = state.placing;
  const {shownHour, outcome, remembered} = state.placing;
  const isHeld = outcome?.reason.isHeld;
  const payer = getOrderPayerId(order);
  const {shownPayer = payer} = state.placing;
  if (payer !== shownPayer) return refuseOtherPayer(state, env, order);
  if (address !== shownAddress)
    return fail(state, env, {place: 'address', text: t('errors.addressChanged', {address})});
  const validation = createOrderValidator()(order).validate();
  // Nobody is sent to the bank for what the shop won't take. Afterwards the service says what becomes of the money too.
  if (!validation.isValid && !outcome) return fail(state, env, describeInvalidOrder(validation));
  if (price > shownTotal) {
    const text = t(isHeld ? 'errors.totalChangedAtBank' : 'errors.totalChanged', {total: price});
    return fail(withPlacing(state, {toldTotal: price}), env, {place: 'none', text});
  }
  if (goods !== shownGoods && validation.isValid) {
    const text = t(isHeld ? 'errors.goodsChangedAtBank' : 'errors.goodsChanged');
    return fail(state, env, {place: 'none', text, isHeld});
  }
  // An hour that is gone meanwhile gives way to the next one by itself: nobody has agreed to that.
  if (getHour(state, env) !== shownHour) return fail(state, env, describeOtherHour(state));
  if (outcome) {
    const isPaidAfterAll = remembered !== undefined && isPaid(remembered, order);
    return outcome.isPaid || isPaidAfterAll ? complete(state, env, order) : fail(state, env, outcome.reason);
  }
  if (!order.payment?.isFinalizationNeeded) return complete(state, env, order);
  const payment = startPayment({env, order, tool: getTool(state, env)});
  return payment
    ? pair(withPlacing(state, {step: 'paying'}), payment)
    : fail(state, env, {place: 'payment', text: t('errors.notPaid')});
};

const isPaidAsShown = (
  payment: UnfinishedPayment,
  known: CurrentOrderAnswer['order'],
  shown: CurrentOrder,
): boolean => isPaid(payment, known) && [known, shown].every(order => isPaymentFor(payment, order));

const NOT_PLACED: readonly (string | null | undefined)[] = ['cart', 'failed'];

/** There is an order by this number. */
const showFound = (
  state: CheckoutState,
  env: CheckoutEnv,
  order: CurrentOrder,
  known: CurrentOrderAnswer['order'],
  show: typeof succeed | typeof showPlacedBefore = succeed,
): Update<CheckoutState> =>
  isOrderOf(known, order) ? show(state, env, order) : refuseOtherGoods(state, env, true);

/** The page shows the order as another phone has left it, and says what mustn't be overlooked. */
const takeFromElsewhere = (
  state: CheckoutState,
  env: CheckoutEnv,
  before: CurrentOrder,
  order: CurrentOrder,
): Update<CheckoutState> => {
  const address = order.address?.fullAddress ?? '';
  const isMoved = address !== (before.address?.fullAddress ?? '');
  const isOther =
    getOrderPayerId(order) !== getOrderPayerId(before) || describeGoods(order) !== describeGoods(before);
  if (!isMoved && !isOther) return pair(state, publicApi.setOrder(order));
  const reason: Reason = isMoved
    ? {place: 'address', text: t('movedElsewhere', {address})}
    : {place: 'none', text: t('changedElsewhere')};
  const [told, effects] = fail(state, env, reason, state.placing.doubtful);
  return pair(told, [publicApi.setOrder(order), effects]);
};

const handle = makeUpdate<CheckoutState, PlacingMsg, CheckoutEnv>({
  PlaceOrder: (state, _, env) => {
    const order = getCurrentOrderFromEnv(env);
    if (state.placing.step !== 'idle' || !order) return next(state);
    const need = findInvoiceNeed(state, env);
    return need && need !== 'awaited' ? pair(state, leadToPayer(need)) : beginPlacing(state, env, order);
  },

  choicesAwaited: (state, _, env) =>
    state.placing.step === 'saving' ? awaitChoices(state, env) : next(state),

  FormValidationResultReceived: (state, result, env) => {
    if (state.placing.step !== 'validating') return next(state);
    const order = getCurrentOrderFromEnv(env);
    if (!result.ok) {
      const idle = withPlacing(setIsLoadingAndGetState(state, false), {step: 'idle'});
      return invalidFormHandler(idle, env, order, result.error);
    }
    const validation = createOrderValidator()(order).validate();
    if (!validation.isValid) return fail(state, env, describeInvalidOrder(validation));
    const [placing, effects] = route(
      placingMsgs.PlaceOrderAndComplete(),
      // The total may have changed with what was saved meanwhile; the customer sees the new one.
      withPlacing(state, {step: 'placing'}),
      env,
    );
    return pair(placing, [
      makeStartBackgroundTaskEffect({customTaskId: CHECKOUT_BACKGROUND_TASK_ID}),
      effects,
    ]);
  },

  PlaceOrderAndComplete: (state, _, env) => route(placingMsgs.PlaceOrderAndComplete(), state, env),

  OrderAttrsChanged: (state, data, env) => {
    if (state.placing.step !== 'placing') return next(state);
    const order = getCurrentOrderFromEnv(env);
    const error = data?.error;
    if (error === undefined && order) return goOn(state, env, order);
    const body = error instanceof HttpErrorImpl ? error.body : '';
    if (order && getErrorCode(body) === COMPLETION_ERROR_CODES.COMPLETED)
      return checkOrder(state, env, order, {isPlacedBefore: true});
    const {outcome} = state.placing;
    const isNews = outcome === undefined || (error instanceof HttpErrorImpl && !isUnsure(error));
    const reason = isNews ? readReason(error, t('errors.noConnection')) : outcome.reason;
    const isHourGone = reason.place === 'slot' && outcome?.reason.isHeld;
    const [failed, effects] = fail(state, env, isHourGone ? describeOtherHour(state) : reason);
    return pair(failed, [
      analyticsEffects.checkoutFailed({order, isClientError: false, error: {errors: {base: error?.message}}}),
      effects,
      // Another tab may have chosen another payer, whose requisites these aren't: the page has to say so.
      getOrderPayerId(order) !== null && error instanceof HttpErrorImpl && !isUnsure(error)
        ? publicApi.sync()
        : none(),
    ]);
  },

  paymentFinished: (state, result, env) => finishPayment(state, env, result),
  OlvaPayResultReceived: (state, result, env) => finishPayment(state, env, result),
  ThreeDSecureError: (state, data, env) => finishPayment(state, env, {...data, ok: false}),
  BNPLInstallmentStatusReceived: (state, answer, env) => goOnInParts(state, env, answer),

  RecievedNewCard: (state, card, env) => {
    const order = getCurrentOrderFromEnv(env);
    const {paymentToolsModuleId: toolsId, placing} = state;
    if (!order || toolsId === undefined || !['idle', 'paying'].includes(placing.step)) return next(state);
    const [begun, effects] = beginPlacing(state, env, order, card.paymentToolUri);
    const {step, shownPayer, shownTotal, shownAddress, shownGoods, shownHour} = placing;
    // The press was before the bank's page: what has changed since the customer hasn't agreed to.
    const asPressed = withPlacing(begun, {
      shownPayer,
      shownTotal,
      shownAddress,
      shownGoods,
      shownHour,
    });
    return pair(step === 'paying' ? asPressed : begun, [
      sortedPaymentToolsPublicApi.newCardAdded(toolsId, card),
      effects,
    ]);
  },
  newCardLeft: (state, _, env) => (state.placing.step === 'paying' ? stopQuietly(state, env) : next(state)),

  cameFromBank: (state, payment, env) => {
    const order = getCurrentOrderFromEnv(env);
    if (state.placing.step !== 'idle' || !order) return next(state);
    const remembered =
      payment?.orderNumber === order.number ? payment : describePayment(order, env.currentTime);
    const asking = withPlacing(setIsLoadingAndGetState(state, true), {step: 'checking', remembered});
    return pair(withPlacing(asking, {checked: undefined, doubtful: undefined}), [
      makeGlobalLoaderShowEffect(env.id),
      askForOrder(env, order.number, placingMsgs.paymentChecked.type),
    ]);
  },
  paymentChecked: (state, answer, env) => {
    const order = getCurrentOrderFromEnv(env);
    const {step, remembered} = state.placing;
    if (step !== 'checking' || !remembered || !order) return next(state);
    const read = readAnswer(answer);
    if (!read.ok) return fail(state, env, {place: 'none', text: t('errors.unsure')}, order);
    const {order: known} = read.success;
    if (!NOT_PLACED.includes(known.state)) return showFound(state, env, order, known);
    if (!isOrderOf({shipments: known.shipments.filter(({checkout}) => checkout)}, order))
      return refuseOtherGoods(state, env);
    const total = getPriceToPay(order);
    if (!isFinishedByCustomer(known.paymentTool?.kind) || !isPaid(remembered, known))
      return total > (remembered.total ?? total)
        ? fail(state, env, {place: 'none', text: t('errors.totalChangedAtBank', {total})})
        : fail(state, env, {place: 'payment', text: t('errors.notPaid')});
    return isPaidAsShown(remembered, known, order)
      ? complete(state, env, order)
      : fail(state, env, {place: 'none', text: t('errors.goodsChangedAtBank'), isHeld: true});
  },

  /** The next press asks first whether there is an order. */
  unfinishedFound: (state, payment, env) => {
    const order = getCurrentOrderFromEnv(env);
    return order?.number === payment.orderNumber
      ? pair(
          withPlacing(state, {doubtful: order, remembered: payment}),
          payment.needsNoBank ? none() : askForOrder(env, order.number, placingMsgs.unfinishedChecked.type),
        )
      : next(state);
  },
  /** What is paid needs no other press, and the form has nothing new yet. */
  unfinishedChecked: (state, answer, env) => {
    const {step, remembered} = state.placing;
    const order = getCurrentOrderFromEnv(env);
    const read = readAnswer(answer);
    return step === 'idle' &&
      remembered &&
      order &&
      read.ok &&
      isPaidAsShown(remembered, read.success.order, order)
      ? complete(setIsLoadingAndGetState(state, true), env, order)
      : next(state);
  },

  /** Meanwhile the bank may have said yes, or another phone may have changed the order, or placed it. */
  appStateChanged: (state, {next: now}, env) => {
    const order = getCurrentOrderFromEnv(env);
    return now === 'active' && state.placing.step === 'idle' && order
      ? pair(
          withPlacing(state, {leftAs: order}),
          askForOrder(env, order.number, placingMsgs.orderSeenAgain.type),
        )
      : next(state);
  },
  orderSeenAgain: (state, answer, env) => {
    const {step, leftAs} = state.placing;
    const order = getCurrentOrderFromEnv(env);
    const read = readAnswer(answer);
    if (step !== 'idle' || !order || !read.ok || read.success.order.number !== order.number)
      return next(state);
    const {order: known} = read.success;
    const {remembered} = state.placing;
    const payment = remembered?.orderNumber === order.number ? remembered : undefined;
    if (!NOT_PLACED.includes(known.state))
      return showFound(
        setIsLoadingAndGetState(state, true),
        env,
        order,
        known,
        payment ? succeed : showPlacedBefore,
      );
    // What was paid after all needs no other press, unless something has changed since. Who has chosen another way to pay
    // since hasn't pressed for it.
    if (payment && getTool(state, env)?.id === payment.toolId && isPaidAsShown(payment, known, order))
      return beginPlacing(state, env, order);
    // What was changed here meanwhile is newer than this answer.
    if (order !== leftAs || getIsCurrentOrderBusy(env)) return next(state);
    // Somebody has taken all of it out of the cart.
    if (!isOrderOf(known, order)) return makeOrderAnew(state, env);
    // Another tab may have come to the checkout with another shop's goods, and be at the bank with them: only a press takes
    // the number back.
    const isOwn = isOrderOf({shipments: known.shipments.filter(({checkout}) => checkout)}, order);
    return isOwn ? takeFromElsewhere(state, env, order, convertToOrder(known)) : next(state);
  },

  CompleteOrder: (state, {order}, env) =>
    state.placing.step === 'completing' ? route(placingMsgs.CompleteOrder({order}), state, env) : next(state),
  CompleteOrderEnd: (state, answer, env) => route(placingMsgs.CompleteOrderEnd(answer), state, env),
  TRY_TO_REPEAT_ORDER_COMPLETE: (state, _, env) =>
    route(placingMsgs.TRY_TO_REPEAT_ORDER_COMPLETE(), state, env),

  orderChecked: (state, answer, env) => {
    const {step, checked} = state.placing;
    if (step !== 'checking' || !checked) return next(state);
    const {order, isPressed, isPlacedBefore} = checked;
    const read = readAnswer(answer);
    if (!read.ok) return fail(state, env, {place: 'none', text: t('errors.unsure')}, order);
    const {order: known} = read.success;
    if (!NOT_PLACED.includes(known.state))
      return showFound(state, env, order, known, isPlacedBefore ? showPlacedBefore : succeed);
    return isPressed
      ? awaitChoices(withPlacing(state, {step: 'saving', doubtful: undefined}), env)
      : fail(state, env, {place: 'none', text: describeNotPlaced(state, order)});
  },

  successShown: (state, _, env) => {
    const {step, placed} = state.placing;
    if (step !== 'placed' || !placed) return next(state);
    const {order, answer} = placed;
    return pair(withPlacing(state, {step: 'left'}), [
      answer
        ? makeNavigateToCompletedOrderEffect({env, response: answer, order})
        : makeNavigateToOrderScreenEffect(env, order),
      checkoutProcessingModalApi.setVisibleStatus({isVisible: false}),
      publicApi.tellPlaced(order),
    ]);
  },
});

const isUnderWay = ({isLoading, placing}: CheckoutState): boolean => isLoading && placing.step !== 'left';

/**
 * The device knows of a payment from its beginning to the order, or to the service's refusal of one. The bank may say yes
 * long after the customer has turned back from its page, and an order may be placed after the app has ended.
 */
const keepPayment = (before: PlacingStep, state: CheckoutState, env: CheckoutEnv): Update<CheckoutState> => {
  const {step, remembered} = state.placing;
  const order = getCurrentOrderFromEnv(env);
  if (order && step !== before && (step === 'paying' || step === 'completing')) {
    const begun = describePayment(order, env.currentTime);
    const payment =
      step === 'paying' ? begun : {...(remembered ?? {...begun, needsNoBank: true}), isPlacing: true};
    return pair(withPlacing(state, {remembered: payment}), rememberPayment(payment));
  }
  // Until its page shows, a reload must still lead to the order.
  const isOver = step === 'left' || (before === 'completing' && step === 'idle');
  return remembered && isOver
    ? pair(withPlacing(state, {remembered: undefined}), forgetPayment())
    : next(state);
};

const tellPlacing = (orderNumber: string | undefined): Effects =>
  unfinishedPayment.send(unfinishedMsgs.checkoutPlaces(orderNumber));

/** Every message of placing, paying and completing the order. */
export const handlePlacing = (
  msg: PlacingMsg,
  state: CheckoutState,
  env: CheckoutEnv,
): Update<CheckoutState> => {
  const [handled, effects] = handle(msg, state, env);
  const [after, keeping] = keepPayment(state.placing.step, handled, env);
  if (isUnderWay(after) === isUnderWay(state)) return pair(after, [keeping, effects]);
  const order = getCurrentOrderFromEnv(env);
  return pair(after, [
    after.placing.step === 'left' ? none() : tellPlacing(isUnderWay(after) ? order?.number : undefined),
    keeping,
    effects,
    // A push that is pressed now would lead away from a payment.
    isUnderWay(after) ? publicRootApi.holdLinks() : publicRootApi.releaseLinks(),
  ]);
};

const endForm = (state: CheckoutState, env: CheckoutEnv): Effects => [
  forgetForm(state, env),
  state.formInstanceId === undefined ? none() : effectMsgs.endForm({formInstanceId: state.formInstanceId}),
];

/**
 * The page is gone. After an order nothing of its form is left; in the middle of one, what the service has begun goes on,
 * and the cart must show it.
 */
export const handlePlacingDispose = (state: CheckoutState, env: CheckoutEnv): Effects => {
  const {step, placed, notice} = state.placing;
  if (step === 'left') return endForm(state, env);
  // It would else still speak of a failed payment beside the order that the next checkout has placed.
  if (!state.isLoading) return hideNotice(notice);
  return [
    tellPlacing(undefined),
    publicRootApi.releaseLinks(),
    checkoutProcessingModalApi.setVisibleStatus({isVisible: false}),
    makeGlobalLoaderHideEffect(env.id),
    effectMsgs.refetchExtendedCart(),
    placed ? [publicApi.tellPlaced(placed.order), endForm(state, env), forgetPayment()] : none(),
  ];
};
