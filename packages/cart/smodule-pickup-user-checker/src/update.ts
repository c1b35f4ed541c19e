import type {Effects, Update} from '@lmco/core-runtime';
import {makeAnswerEffect, makeUpdate, next, none, pair} from '@lmco/core-runtime';
import {publicAnalyticsApi} from '@lmco/smodule-analytics';
import {makeCloseScreenEffect, makeNavigateEffect} from '@lmco/smodule-navigation';
import {PICKUP_USER_CHECKER} from './ids';
import type {Msg, PickupAnswer} from './messages';
import {cartEffectMsgs} from './messages';
import type {State} from './state';

export const init = (): Update<State> => next({});

const COURIER = 'BY_COURIER';

/** The question ends before its screen has closed, so later messages from the screen change nothing. */
const finish = (
  {question}: State,
  answer: PickupAnswer['answer'],
  effects: Effects = none(),
): Update<State> =>
  question
    ? pair({}, [
        effects,
        publicAnalyticsApi.trackEvent({
          eventName: 'Cart Pickup Confirmation Passed',
          eventData: {answer},
        }),
        makeAnswerEffect({answer, storeId: question.storeId}, question.invoker),
      ])
    : next({});

export const update = makeUpdate<State, Msg>({
  NAVIGATE_TO_CHECKER: ({question: before}, question) =>
    pair({question}, [
      // Otherwise the previous caller would wait for ever.
      before ? makeAnswerEffect({answer: 'cancel', storeId: before.storeId}, before.invoker) : none(),
      makeNavigateEffect({name: PICKUP_USER_CHECKER}),
    ]),

  ON_PICKUP_CONFIRMATION_SHOWED: state =>
    pair(
      state,
      publicAnalyticsApi.trackEvent({
        eventName: 'Cart Pickup Confirmation Showed',
        eventData: {isDeliveryChangeAvailable: state.question?.isShowSwitchShippingTypeButton ?? false},
      }),
    ),

  ON_PICKUP_CONFIRMATION_CONFIRMED: state =>
    finish(state, 'confirm', makeCloseScreenEffect(PICKUP_USER_CHECKER)),

  ON_CHANGED_SHIPPING_TYPE: state =>
    finish(
      state,
      'change_delivery',
      state.question
        ? [
            makeCloseScreenEffect(PICKUP_USER_CHECKER),
            cartEffectMsgs.makeSelectStore({storeId: state.question.storeId, shippingMethodKind: COURIER}),
          ]
        : none(),
    ),

  // The screen has closed, whatever the reason.
  ON_PICKUP_CONFIRMATION_CANCELED: state => finish(state, 'cancel'),
});
