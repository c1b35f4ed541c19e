import {CartService} from '@lmco/cart-service';
import type {Effect, Env} from '@lmco/core-runtime';
import {asModuleId} from '@lmco/core-runtime';
import {instId as orderId} from '@lmco/smodule-current-order';
import {makeAnswer, makeErrorAnswer} from '@lmco/smodule-http';
import {expect, it, vi} from 'vitest';
import type {OrderRepeatFlags} from '../ids';
import type {Msg} from './messages';
import {msgs} from './messages';
import type {State} from './state';
import {init, update} from './update';

const run = (state: State, msg: Msg, uuid = 'cart') => {
  const env = {
    id: asModuleId('button'),
    flags: {shipmentForRepeat: {number: 'C1-7', vertical: 'restaurant'}, analyticsSource: 'order_info'},
    state: {get: (id: string) => (id === orderId ? {data: {order: {uuid: uuid || undefined}}} : undefined)},
  } as unknown as Env<OrderRepeatFlags>;
  const [after, effects] = update(msg, state, env);
  return {after, text: JSON.stringify([effects].flat(9) as Effect[])};
};

it('opens the products once, however often it is pressed, and can be pressed again afterwards', () => {
  vi.spyOn(CartService, 'isEnabled', 'get').mockReturnValue(true);
  const [ready] = init();
  const pressed = run(ready, msgs.clickButton());
  expect([pressed.after.type, pressed.text]).toMatchObject(['LOADING', expect.stringContaining('"C1-7"')]);
  expect(run(pressed.after, msgs.clickButton()).text).toBe('[]');
  expect(run(pressed.after, msgs.selectableRepeatCompleted(undefined)).after).toEqual(ready);
  const without = run(pressed.after, msgs.selectionSpawned({ok: false} as never));
  expect([without.after, without.text]).toMatchObject([ready, expect.stringContaining('попробуйте ещё раз')]);
});

it('lets the server fill an older cart that doesn’t exist yet, and explains a refusal', () => {
  vi.spyOn(CartService, 'isEnabled', 'get').mockReturnValue(false);
  const pressed = run(init()[0], msgs.clickButton(), '');
  expect(pressed.text).toContain('shipments/C1-7/repeat');
  const refusal = {errorMessages: [{type: 'items_unavailable'}]};
  const refused = run(pressed.after, msgs.finishRepeatFetch(makeErrorAnswer(422, refusal)));
  expect(refused.after.type).toBe('READY');
  expect(refused.text).toContain('Этих блюд сейчас не\u00a0готовят');
  expect(refused.text).toContain('Repeat Order Impossible Popup Viewed');
  expect(run(pressed.after, msgs.finishRepeatFetch(makeAnswer({}))).text).toContain('CartScreen');
});
