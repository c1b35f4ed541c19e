import type {Effects, Env, Update} from '@lmco/core-runtime';
import {pair} from '@lmco/core-runtime';
import type {CurrentOrder} from '@lmco/smodule-current-order';
import {
  FeatureFlagServiceInstance,
  NEW_ORDER_COMPLETE_ENDPOINT,
  POSTORDERING_ASYNC_CHECKOUT_2,
} from '@lmco/smodule-feature-flags';
import {Paths, publicHttpApi} from '@lmco/smodule-http';
import type {CheckoutState} from '../checkout/state';
import type {PlacingMsg} from './messages';
import {CompleteMsgType, placingMsgs} from './messages';
import type {OrderCompleteAnswer} from './server';
import {OrderCompleteHttpResponseSchema} from './server';
import type {PlacingState} from './state';

export const MAX_RETRIES_COUNT = 5;
export const ORDER_COMPLETE_REPEAT_TIMEOUT = 10_000;
/** So long a completion may be without any answer. */
export const COMPLETION_TIMEOUT = 20_000;
/**
 * The page of the order opens then at the latest, whatever becomes of the animation. A slow phone takes longer than its
 * second, and must still come to say that the order is placed.
 */
export const SUCCESS_MS = 4000;
export const CHECKOUT_BACKGROUND_TASK_ID = 'checkout_v2_bg_task';

export type CompletionOptions = {
  readonly isPostorderingAsyncCheckout2Enabled: boolean;
  readonly isNewOrderCompleteEndpoint: boolean;
};

export const getCompletionOptions = (): CompletionOptions => ({
  isPostorderingAsyncCheckout2Enabled: FeatureFlagServiceInstance.getFeatureState(
    POSTORDERING_ASYNC_CHECKOUT_2,
  ).enabled,
  isNewOrderCompleteEndpoint: FeatureFlagServiceInstance.getFeatureState(NEW_ORDER_COMPLETE_ENDPOINT).enabled,
});

const REQUEST_ID = 'bundle-checkout/complete_order';

/**
 * The order's number makes it safe to ask again: one number is one order. The press says which one it was for, since another
 * phone may have pressed for something else, and for how much.
 */
export const makeCompleteRequest = ({
  moduleId,
  order,
  data,
  press,
  isPostorderingAsyncCheckout2Enabled: isAsync,
  isNewOrderCompleteEndpoint: isNew,
}: CompletionOptions & {
  readonly moduleId: string;
  readonly order: CurrentOrder;
  readonly data?: Readonly<Record<string, unknown>> | undefined;
  readonly press: Pick<PlacingState, 'agreed' | 'pressId'>;
}): Effects => {
  const shared = {
    data: {pressId: press.pressId, total: press.agreed?.total},
    requestId: REQUEST_ID,
    extra: {...data, order},
    isBackgroundTask: true,
    timeout: COMPLETION_TIMEOUT,
    invoker: {moduleId, resultMsg: CompleteMsgType.COMPLETE_ORDER_END},
  };
  return isAsync || isNew
    ? publicHttpApi.post({
        ...shared,
        path: Paths.OrderComplete(order.number, !isAsync),
        schema: OrderCompleteHttpResponseSchema,
      })
    : // The older endpoint says nothing of the order.
      publicHttpApi.post<OrderCompleteAnswer, {readonly order: CurrentOrder}>({
        ...shared,
        path: Paths.CompleteOrder(order.number),
      });
};

export type EndHandler = (
  msg: PlacingMsg,
  state: CheckoutState,
  env: Env,
  options: CompletionOptions,
) => Update<CheckoutState>;

/** Asks for the completion, and hands everything that comes of it to the end handler. */
export const completeOrderHandler = (
  msg: PlacingMsg,
  state: CheckoutState,
  env: Env,
  options: CompletionOptions,
  endHandler: EndHandler,
): Update<CheckoutState> =>
  msg.type === placingMsgs.CompleteOrder.type
    ? pair(
        state,
        makeCompleteRequest({
          moduleId: env.id,
          order: msg.data.order,
          data: {},
          press: state.placing,
          ...options,
        }),
      )
    : endHandler(msg, state, env, options);
