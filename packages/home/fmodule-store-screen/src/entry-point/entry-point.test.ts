import type {Env} from '@lmco/core-runtime';
import type {ShipAddress} from '@lmco/core-utils';
import {expect, it, vi} from 'vitest';
import type {Flags} from './ids';
import {msgs} from './ids';
import {init, update} from './module';

const home: ShipAddress = {city: 'Кленовск', street: 'улица Баумана', building: '36', lat: 56.53, lon: 44.97};
const order = vi.hoisted(() => ({address: null as unknown}));
vi.mock('@lmco/smodule-current-order', async original => ({
  ...(await original<object>()),
  getLastShippingAddress: () => order.address,
}));

const makeEnv = (flags: Flags) => ({id: 'entry', flags}) as unknown as Env<Flags>;

it('shows the screen only once a delivery address is known, and keeps that address', () => {
  const env = makeEnv({});
  const [waiting, subscription] = init(env);
  expect(waiting.type).toBe('DISABLED');
  expect(subscription).toMatchObject({data: {msg: {data: {resultMsg: 'ORDER_UPDATE'}}}});

  const [stillWaiting, report] = update(msgs.ORDER_UPDATE(), waiting, env);
  expect([stillWaiting, JSON.stringify(report)]).toEqual([waiting, expect.stringContaining('Could not get')]);
  order.address = home;
  const [shown] = update(msgs.CART_UPDATE(), waiting, env);
  expect(shown).toEqual({type: 'ENABLED', address: home});
  order.address = {...home, lat: 1};
  expect(update(msgs.CART_UPDATE(), shown, env)[0]).toBe(shown);
  expect(init(makeEnv({shipAddress: home}))[0]).toEqual(shown);
});
