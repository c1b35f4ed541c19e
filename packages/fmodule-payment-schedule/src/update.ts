import type {Effects, Env, Update} from '@lmco/core-runtime';
import {makeAnswerEffect, makeUpdate, next, none, pair} from '@lmco/core-runtime';
import {PRODUCT_CARD_BNPL_OFFER_DETAILS_SCREEN} from '@lmco/fmodule-product-card-offer-details';
import {envPicker, getInstallmentModel, getProgrammes} from '@lmco/smodule-dolyame-installment';
import {publicHttpApi, readAnswer} from '@lmco/smodule-http';
import {makeNavigateEffect} from '@lmco/smodule-navigation';
import type {Flags} from './ids';
import type {Msg} from './messages';
import {msgs} from './messages';
import {PaymentScheduleHttpSchema, schedulePath} from './server';
import type {State, Subscriber} from './state';
import {selectProductCardBnplOfferAnalyticsParams} from './state';

type ScheduleEnv = Env<Flags>;

const canBePaidInParts = (env: ScheduleEnv): boolean => {
  const {price, active, isAlcohol, isPrescriptionDrug} = env.flags.product;
  // They are paid where they are collected.
  if (!active || isAlcohol || isPrescriptionDrug) return false;
  return envPicker.isEnabledForCurrentStore({
    env,
    isOlvaBNPL: getInstallmentModel(env)?.isOlvaBNPL ?? true,
    amountForCalculate: price,
    appConfig: getProgrammes(env),
  });
};

export const init = (env: ScheduleEnv): Update<State> => {
  const isDisabled = !canBePaidInParts(env);
  return pair(
    {
      data: {
        isDisabled,
        productSku: env.flags.product.sku,
        schedule: isDisabled ? [] : undefined,
        subscribers: [],
      },
    },
    isDisabled
      ? none()
      : publicHttpApi.get({
          path: schedulePath(env.flags),
          schema: PaymentScheduleHttpSchema,
          requestId: env.id,
          invoker: {moduleId: env.id, resultMsg: msgs.handlePaymentScheduleResponse.type},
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
  '@fmodule-payment-schedule/HANDLE_PAYMENT_SCHEDULE_RESPONSE': (state, response) => {
    const answer = readAnswer(response);
    // Without a schedule there is no offer, and nothing to tell the customer of.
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
