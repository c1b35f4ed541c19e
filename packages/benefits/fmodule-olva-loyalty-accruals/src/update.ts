import type {Effects, Env, Update} from '@lmco/core-runtime';
import {makeUpdate, makeWhileAliveEffect, next, none, pair} from '@lmco/core-runtime';
import {OLVA_LOYALTY_BALANCE_MODAL} from '@lmco/fmodule-olva-loyalty-balance';
import {EOlvaLoyaltyBalanceLoadedSource, publicAnalyticsApi} from '@lmco/smodule-analytics';
import {
  getCurrentOrderFromEnv,
  getCurrentShipments,
  publicApi as publicOrderApi,
} from '@lmco/smodule-current-order';
import {FeatureFlagServiceInstance, LOYALTY_DISABLE_LOYALTY_FEATURES} from '@lmco/smodule-feature-flags';
import {Paths, publicHttpApi, readAnswer} from '@lmco/smodule-http';
import {publicLoyaltiesApi, selectIsRegisteredInOlvaLoyaltyFromEnv} from '@lmco/smodule-loyalties';
import {makeNavigateEffect} from '@lmco/smodule-navigation';
import {paymentsPublicApi, selectIsPaymentToolsReadyToFetchLimits} from '@lmco/smodule-payments';
import type {Flags, Msg, State} from './ids';
import {msgs} from './ids';
import {AccrualsHttpSchema} from './server';

type AccrualsEnv = Env<Flags>;

const LOYALTY_EVENTS = ['onOlvaLoyaltyStatusChange', 'onOlvaLoyaltyBalanceChange'] as const;
const PAYMENT_EVENTS = ['stateType', 'toolSaved'] as const;

/**
 * Returns a text that changes with everything the bonuses depend on: the products, the prices and the payment
 * method.
 */
const getConditionsKey = (env: AccrualsEnv): string | undefined => {
  const order = getCurrentOrderFromEnv(env);
  return (
    order &&
    JSON.stringify([
      order.number,
      order.paymentTool?.id,
      order.promotionCodes.map(({value}) => value),
      order.loyalties,
      getCurrentShipments(order).map(({itemTotal, total}) => [itemTotal, total]),
    ])
  );
};

const fetchAccruals = (env: AccrualsEnv): Effects => {
  const {orderNumber, isAtCheckout} = env.flags;
  // Only saved cards have numeric ids. The server knows the other payment methods from the order.
  const toolId = isAtCheckout ? Number(getCurrentOrderFromEnv(env)?.paymentTool?.id) : 0;
  return publicHttpApi.get({
    path: toolId
      ? Paths.loyalties.LoyaltyAccrualsByPaymentTool(orderNumber, toolId)
      : Paths.loyalties.LoyaltyAccruals(orderNumber),
    schema: AccrualsHttpSchema,
    replacesPrevious: true,
    invoker: {moduleId: env.id, resultMsg: msgs.loyaltyAccrualsReceived.type},
  });
};

/** Requests the bonuses again if something that they depend on has changed. */
const reloadIfChanged = (state: State, env: AccrualsEnv): Update<State> => {
  const isOff = FeatureFlagServiceInstance.getIsFeatureFlagEnabled(LOYALTY_DISABLE_LOYALTY_FEATURES);
  if (isOff || !selectIsRegisteredInOlvaLoyaltyFromEnv(env))
    return next({...state, type: 'UNAVAILABLE', loyalties: [], requestedConditions: undefined});
  const {isAtCheckout, orderNumber} = env.flags;
  const requestedConditions = isAtCheckout ? getConditionsKey(env) : orderNumber;
  if (requestedConditions === undefined || requestedConditions === state.requestedConditions)
    return next(state);
  const loading: State = {...state, type: 'LOADING'};
  if (isAtCheckout && !selectIsPaymentToolsReadyToFetchLimits(env)) return next(loading);
  return pair({...loading, requestedConditions}, fetchAccruals(env));
};

export const init = (env: AccrualsEnv): Update<State> => {
  const resultMsg = msgs.conditionsChanged.type;
  const invoker = {moduleId: env.id, resultMsg};
  const [state, effects] = reloadIfChanged({type: 'LOADING', loyalties: [], areDetailsExpanded: false}, env);
  return pair(state, [
    LOYALTY_EVENTS.map(event =>
      makeWhileAliveEffect(
        publicLoyaltiesApi.subscribeToEvent(env.id, event, resultMsg),
        publicLoyaltiesApi.unsubscribeFromEvent(env.id, event),
      ),
    ),
    env.flags.isAtCheckout
      ? [
          makeWhileAliveEffect(
            publicOrderApi.subscribeOrder(env.id, resultMsg),
            publicOrderApi.removeSubscribeOrder(env.id),
          ),
          PAYMENT_EVENTS.map(event =>
            makeWhileAliveEffect(
              paymentsPublicApi.subscribe(event, invoker),
              paymentsPublicApi.unsubscribe(event, invoker),
            ),
          ),
        ]
      : none(),
    effects,
  ]);
};

const track = (moment: string, {flags: {isAtCheckout}}: AccrualsEnv): Effects =>
  publicAnalyticsApi.trackEvent({
    eventName: `Olva Loyalty Accruals ${moment}`,
    eventData: {source: isAtCheckout ? 'checkout' : 'order'},
  });

export const update = makeUpdate<State, Msg, AccrualsEnv>({
  conditionsChanged: (state, _, env) => reloadIfChanged(state, env),
  loyaltyAccrualsReceived: (state, received) => {
    if (state.type === 'UNAVAILABLE') return next(state);
    const answer = readAnswer(received);
    return next(
      answer.ok
        ? {...state, type: 'LOADED', loyalties: answer.success.loyalties}
        : {...state, type: 'ERROR', requestedConditions: undefined},
    );
  },
  hasToAccrualsDetailExpanded: (state, areDetailsExpanded, env) =>
    pair({...state, areDetailsExpanded}, areDetailsExpanded ? track('Detail Viewed', env) : none()),

  olvaLoyaltyAccrualsShowed: (state, _, env) => pair(state, track('Viewed', env)),
  navigateToBalanceModal: state =>
    pair(
      state,
      makeNavigateEffect({
        name: OLVA_LOYALTY_BALANCE_MODAL,
        params: {flags: {cameFrom: EOlvaLoyaltyBalanceLoadedSource.OrderAccruals}},
      }),
    ),
});
