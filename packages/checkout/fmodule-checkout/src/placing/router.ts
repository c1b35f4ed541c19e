import {makeEndBackgroundTaskEffect} from '@lmco/core-device';
import type {Update} from '@lmco/core-runtime';
import {pair} from '@lmco/core-runtime';
import type {CurrentOrder} from '@lmco/smodule-current-order';
import {makeGlobalLoaderHideEffect} from '@lmco/smodule-global-loader';
import type {CheckoutEnv} from '../checkout/env';
import type {CheckoutState} from '../checkout/state';
import {setIsLoadingAndGetState} from '../checkout/state';
import type {CompletionOptions, EndHandler} from './complete';
import {CHECKOUT_BACKGROUND_TASK_ID, completeOrderHandler} from './complete';
import type {PlacingMsg} from './messages';
import {PlaceMsgType, placingMsgs} from './messages';
import type {PlaceApi} from './place';
import {placeOrderHandler} from './place';

export type PlacingApi = PlaceApi & {readonly completeOrderEndHandler: EndHandler};

/** Ends the attempt, so that the button can be pressed again. */
export const stopPlacing = (state: CheckoutState, env: CheckoutEnv): Update<CheckoutState> =>
  pair(setIsLoadingAndGetState(state, false), [
    makeGlobalLoaderHideEffect(env.id),
    makeEndBackgroundTaskEffect(CHECKOUT_BACKGROUND_TASK_ID),
  ]);

/** Runs both steps on the server: saves the form to the order, then completes the order. */
export const placeAndCompleteOrderHandler = (
  msg: PlacingMsg,
  state: CheckoutState,
  env: CheckoutEnv,
  formInstanceId: string,
  order: CurrentOrder | undefined,
  api: PlacingApi,
  options: CompletionOptions,
): Update<CheckoutState> => {
  switch (msg.type) {
    case PlaceMsgType.PLACE_ORDER: {
      const invoker = {id: env.id, respondMsg: PlaceMsgType.ORDER_ATTRS_CHANGED};
      return order
        ? placeOrderHandler({env, order, state, api, formInstanceId, invoker})
        : stopPlacing(state, env);
    }
    case PlaceMsgType.ORDER_ATTRS_CHANGED: {
      const wasFormRefused = msg.data?.error !== undefined;
      if (wasFormRefused || !order || order.payment?.isFinalizationNeeded) return stopPlacing(state, env);
      const [completing, effects] = completeOrderHandler(
        placingMsgs.CompleteOrder({order}),
        state,
        env,
        options,
        api.completeOrderEndHandler,
      );
      return pair(completing, [effects, makeGlobalLoaderHideEffect(env.id)]);
    }
    default:
      return completeOrderHandler(msg, state, env, options, api.completeOrderEndHandler);
  }
};
