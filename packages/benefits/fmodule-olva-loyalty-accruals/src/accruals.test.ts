import type {Env} from '@lmco/core-runtime';
import {instId as orderId} from '@lmco/smodule-current-order';
import {FeatureFlagServiceInstance} from '@lmco/smodule-feature-flags';
import {makeAnswer, makeErrorAnswer} from '@lmco/smodule-http';
import {loyaltiesInstanceId} from '@lmco/smodule-loyalties';
import {beforeEach, expect, it, vi} from 'vitest';
import type {Flags, Msg} from './ids';
import {msgs} from './ids';
import {init, update} from './update';

beforeEach(() => {
  vi.spyOn(FeatureFlagServiceInstance, 'getIsFeatureFlagEnabled').mockReturnValue(false);
});

const envOf = (isAtCheckout: boolean, status = 'registered', itemTotal = 900) => {
  const states: Readonly<Record<string, unknown>> = {
    [loyaltiesInstanceId]: {type: 'LOADED', data: {loyalties: [{loyaltyId: 'olva_loyalty', status}]}},
    [orderId]: {
      type: 'ready',
      data: {order: {number: 'C1', promotionCodes: [], shipments: [{checkout: true, itemTotal}]}},
    },
  };
  return {
    id: 'accruals',
    flags: {orderNumber: 'C1', isAtCheckout},
    state: {get: (id: string) => states[id], has: (id: string) => id in states},
  } as unknown as Env<Flags>;
};

const brings = (accrualTotal: number) =>
  msgs.loyaltyAccrualsReceived(
    makeAnswer({loyalties: [{info: {title: 'Вернём'}, accrualTotal, chargeTotal: 0}]}) as never,
  );

const walk = (env: Env<Flags>, ...messages: readonly Msg[]) => {
  let [state, effects]: readonly [ReturnType<typeof init>[0], unknown] = init(env);
  for (const message of messages) [state, effects] = update(message, state, env);
  return {state, text: JSON.stringify(effects)};
};

it('shows only members what an order brings, and keeps it when a later response is lost', () => {
  expect(walk(envOf(false)).text).toContain('C1');
  expect(walk(envOf(false, 'not_registered')).state.type).toBe('UNAVAILABLE');
  const lost = walk(envOf(false), brings(45), msgs.loyaltyAccrualsReceived(makeErrorAnswer(0) as never));
  expect([lost.state.type, lost.state.loyalties[0]?.accrualTotal]).toEqual(['ERROR', 45]);
  // At checkout, nothing is requested until the payment tools are ready.
  expect(walk(envOf(true), msgs.conditionsChanged(0)).text).toBe('[]');
});

it('opens the balance from a placed order, and reports what the customer has viewed', () => {
  const order = envOf(false);
  expect(walk(order, brings(45), msgs.navigateToBalanceModal()).text).toMatch(
    /OLVA_LOYALTY_BALANCE_MODAL.*order_accruals/,
  );
  expect(walk(order, msgs.olvaLoyaltyAccrualsShowed()).text).toMatch(/Accruals Viewed.*"source":"order"/);
  const [opened, closed] = [true, false].map(isOpen =>
    walk(envOf(true), msgs.hasToAccrualsDetailExpanded(isOpen)),
  );
  expect([opened!.text, closed!.text]).toEqual([expect.stringContaining('Detail Viewed'), '[]']);
});
