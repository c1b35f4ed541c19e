import type {Effects, Env} from '@lmco/core-runtime';
import {provideEnv} from '@lmco/core-runtime';
import {makeAnswer, makeErrorAnswer} from '@lmco/smodule-http';
import {expect, it} from 'vitest';
import type {AssemblyAndDeliveryFlags} from './ids';
import type {Msg} from './messages';
import {makeReloadPressedMsg, msgs} from './messages';
import type {Rate} from './server';
import type {State} from './state';
import {init, update} from './update';

const rate = (type: string, price: number): Rate => ({
  type,
  title: type,
  description: '',
  price,
  nominalPrice: price,
});

it('adds up all shipments to the kopeck, and retries only the missing ones', () => {
  const flags = {shipmentNumbers: ['S1', 'S2'], isPacked: false};
  const env: Env<AssemblyAndDeliveryFlags> = provideEnv('bill', flags);
  let [state, effects]: readonly [State, Effects] = init(env);
  const send = (msg: Msg) => {
    [state, effects] = update(msg, state, env);
  };
  const receive = (number: string, ...rates: Rate[]) => {
    const total = rates.reduce((sum, {price}) => sum + price, 0);
    send(msgs.RateReceived(makeAnswer({serviceRate: {total, rates}}, number)));
  };
  send(msgs.RateReceived(makeErrorAnswer(0, undefined, 'S2')));
  receive('S1', rate('shipping_rate', 99.1));
  expect(state.type).toBe('Error');
  send(makeReloadPressedMsg());
  expect(JSON.stringify(effects)).toContain('shipments/S2/');
  expect(JSON.stringify(effects)).not.toContain('shipments/S1/');
  receive('S2', rate('shipping_rate', 0.2), rate('something_new', 19));
  expect(state).toMatchObject({
    type: 'Ready',
    total: 118.3,
    rates: [
      {type: 'shipping_rate', price: 99.3},
      {type: 'something_new', price: 19},
    ],
  });
});
