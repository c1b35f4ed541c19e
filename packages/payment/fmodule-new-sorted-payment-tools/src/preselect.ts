import type {Effects, Env, Update} from '@lmco/core-runtime';
import {makeDispatchEffect, none, pair} from '@lmco/core-runtime';
import {getOrderPayerId} from '@lmco/smodule-b2b-core';
import type {CurrentOrder, publicApi} from '@lmco/smodule-current-order';
import {publicFormApi} from '@lmco/smodule-form';
import type {PaymentsState, PaymentTool, paymentsPublicApi} from '@lmco/smodule-payments';
import {EPaymentsState, isDisabled} from '@lmco/smodule-payments';
import {msgs} from './messages';
import {findToolToPreselect, isSameWay} from './rules';
import type {Flags, State} from './state';

export type PaymentToolsEnv = Env<Flags>;
export type OrderApi = typeof publicApi;
export type PaymentsApi = Pick<typeof paymentsPublicApi, 'refresh' | 'saveSelectedTool' | 'subscribe'>;

type Order = CurrentOrder | undefined;

const writeToForm = ({flags: {formInstanceId}}: PaymentToolsEnv, value: PaymentTool | null): Effects =>
  publicFormApi.updateFieldValue({fieldName: 'paymentTool', value, instanceId: formInstanceId});

/** Shows the tool as chosen, and writes it where the order will be paid by it. */
export const choose = (
  state: State,
  env: PaymentToolsEnv,
  tool: PaymentTool,
  {order, payments, api}: {order: Order; payments: PaymentsState | undefined; api: PaymentsApi},
): Update<State> => {
  const onItsWay = payments?.data.saves.at(-1)?.tool ?? order?.paymentTool;
  return pair({...state, selectedToolId: tool.id, awaitedToolId: undefined}, [
    writeToForm(env, tool),
    order && !isSameWay(tool, onItsWay)
      ? api.saveSelectedTool(tool, order.number, {moduleId: env.id, resultMsg: msgs.toolSaved.type})
      : none(),
  ]);
};

export const chooseNone = (state: State, env: PaymentToolsEnv): Update<State> =>
  pair({...state, selectedToolId: null}, writeToForm(env, null));

/**
 * The tools have come, or haven't. What the customer has chosen stays; what can't be chosen any more is never replaced
 * behind their back, since another card would pay. Only an order that is collected after all, or brought, begins anew, since
 * who was to pay in the shop can't pay a courier so; and one that another payer takes over: a company begins with its
 * invoice, and not with the customer's own card that the app has chosen before.
 */
export const handlePreselectTool = ({
  state: before,
  env,
  payments,
  paymentsPublicApi: api,
  order,
}: {
  readonly state: State;
  readonly env: PaymentToolsEnv;
  readonly payments: PaymentsState;
  readonly publicOrderApi: OrderApi;
  readonly paymentsPublicApi: PaymentsApi;
  readonly order: Order;
}): Update<State> => {
  // Nothing is known of the chosen one now: it is remembered, but the order can't be placed with it.
  if (payments.type === EPaymentsState.FAILURE) return pair(before, writeToForm(env, null));
  const shippingMethod = order?.shippingMethodKind;
  const payerId = getOrderPayerId(order);
  const isOtherPayer = before.payerId !== undefined && before.payerId !== payerId;
  const isAnew =
    isOtherPayer || (before.shippingMethod !== undefined && before.shippingMethod !== shippingMethod);
  const isLeft = isOtherPayer && before.pressedToolId !== before.selectedToolId;
  const selectedToolId = isLeft ? null : before.selectedToolId;
  const state = {...before, shippingMethod, payerId, selectedToolId, isRefusalTold: false};
  const {tools = []} = payments.data;
  const find = (id: string | null | undefined) => tools.find(tool => tool.id === id);
  const isFree = (tool: PaymentTool | undefined): tool is PaymentTool =>
    tool !== undefined && !isDisabled(tool);
  const known = {order, payments, api};

  const chosen = [find(state.awaitedToolId), find(state.selectedToolId)].find(isFree);
  if (chosen) return choose(state, env, chosen, known);
  if (state.selectedToolId !== null && !isAnew) {
    const [without, effects] = chooseNone(state, env);
    const news = msgs.selectedToolBecameUnavailable(find(state.selectedToolId));
    return pair(without, [effects, before.isRefusalTold ? none() : makeDispatchEffect(news, env.id)]);
  }
  const saved = isOtherPayer ? undefined : tools.find(tool => isSameWay(tool, order?.paymentTool));
  const begun = isAnew ? {...state, pressedToolId: undefined} : state;
  const first = isFree(saved) || begun.pressedToolId !== undefined ? saved : findToolToPreselect(tools);
  return isFree(first) ? choose(begun, env, first, known) : chooseNone(begun, env);
};
