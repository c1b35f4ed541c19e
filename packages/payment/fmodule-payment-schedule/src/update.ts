import type {Effects, Env, Update} from '@lmco/core-runtime';
import {makeAnswerEffect, makeUpdate, next, pair} from '@lmco/core-runtime';
import {PRODUCT_CARD_BNPL_OFFER_DETAILS_SCREEN} from '@lmco/fmodule-product-card-offer-details';
import {getLastShippingAddress} from '@lmco/smodule-current-order';
import {
  envPicker,
  getInstallmentModel,
  getProgrammes,
  isWithinLimits,
} from '@lmco/smodule-dolyame-installment';
import {publicHttpApi, readAnswer} from '@lmco/smodule-http';
import {makeNavigateEffect} from '@lmco/smodule-navigation';
import {isPickupOnly} from '@lmco/smodule-products';
import {publicStoresApi} from '@lmco/smodule-stores';
import type {Flags} from './ids';
import type {Msg} from './messages';
import {msgs} from './messages';
import {PaymentScheduleHttpSchema, schedulePath} from './server';
import type {State, Subscriber} from './state';
import {selectProductCardBnplOfferAnalyticsParams} from './state';

type ScheduleEnv = Env<Flags>;

const isOwnProgramme = (env: ScheduleEnv): boolean => getInstallmentModel(env)?.isOlvaBNPL ?? true;

/** Whether the product can be paid in instalments, whatever the store is. */
const isProductSuitable = (env: ScheduleEnv): boolean => {
  const {product} = env.flags;
  // Products that can only be picked up are paid for in the store.
  return product.active && !isPickupOnly(product) && isWithinLimits(env, isOwnProgramme(env), product.price);
};

const requestScheduleIfEnabled = (state: State, env: ScheduleEnv): Update<State> => {
  const isEnabled = envPicker.isEnabledForCurrentStore({
    env,
    isOlvaBNPL: isOwnProgramme(env),
    amountForCalculate: env.flags.product.price,
    appConfig: getProgrammes(env),
  });
  if (!isEnabled) return next(state);
  return pair(
    {data: {...state.data, isDisabled: false, schedule: undefined}},
    publicHttpApi.get({
      path: schedulePath(env.flags),
      schema: PaymentScheduleHttpSchema,
      requestId: env.id,
      invoker: {moduleId: env.id, resultMsg: msgs.handlePaymentScheduleResponse.type},
    }),
  );
};

export const init = (env: ScheduleEnv): Update<State> => {
  const productSku = env.flags.product.sku;
  const disabled: State = {data: {isDisabled: true, productSku, schedule: [], subscribers: []}};
  if (!isProductSuitable(env)) return next(disabled);
  const [state, effects] = requestScheduleIfEnabled(disabled, env);
  const address = getLastShippingAddress(env);
  if (!state.data.isDisabled || !address) return pair(state, effects);
  // If the customer has opened the product by a link, the stores aren't loaded yet.
  return pair(
    state,
    publicStoresApi.refetchStoresIfRequired({
      address,
      instanceId: env.id,
      resultMsg: msgs.storesReceived.type,
    }),
  );
};

export const notifySubscriberAboutCurrentStateEffect = (state: State, subscriber: Subscriber): Effects =>
  makeAnswerEffect(selectProductCardBnplOfferAnalyticsParams(state), subscriber);

export const notifySubscribersEffect = (state: State, hasBnplBanner: boolean): Effects =>
  state.data.subscribers.map(subscriber =>
    makeAnswerEffect({hasPaymentScheduleResult: true, hasBnplBanner}, subscriber),
  );

export const update = makeUpdate<State, Msg, ScheduleEnv>({
  '@fmodule-payment-schedule/STORES_RECEIVED': (state, _, env) =>
    state.data.isDisabled ? requestScheduleIfEnabled(state, env) : next(state),
  '@fmodule-payment-schedule/HANDLE_PAYMENT_SCHEDULE_RESPONSE': (state, response) => {
    const answer = readAnswer(response);
    // Without a schedule there is no offer, and the customer needs no message about that.
    const loaded: State = {data: {...state.data, schedule: answer.ok ? answer.success : []}};
    return pair(
      loaded,
      notifySubscribersEffect(loaded, selectProductCardBnplOfferAnalyticsParams(loaded).hasBnplBanner),
    );
  },
  '@fmodule-payment-schedule/ADD_SUBSCRIBER_TO_PRODUCT_CARD_BNPL_OFFER_ANALYTICS_PARAMS': (
    state,
    subscriber,
  ) =>
    pair(
      {data: {...state.data, subscribers: [...state.data.subscribers, subscriber]}},
      notifySubscriberAboutCurrentStateEffect(state, subscriber),
    ),
  '@fmodule-payment-schedule/MAKE_BNPL_OFFER_PRESSED': (state, _, {flags: {product}}) => {
    const {schedule} = state.data;
    if (!schedule || schedule.length === 0) return next(state);
    return pair(
      state,
      makeNavigateEffect({
        name: PRODUCT_CARD_BNPL_OFFER_DETAILS_SCREEN,
        params: {flags: {paymentSchedule: schedule, product}},
      }),
    );
  },
});

export const onDispose = (_: State, env: ScheduleEnv): Effects => publicHttpApi.abort(env.id);
