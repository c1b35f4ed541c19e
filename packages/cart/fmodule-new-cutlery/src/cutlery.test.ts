import type {Effect} from '@lmco/core-runtime';
import {asModuleId} from '@lmco/core-runtime';
import {instanceId as cartId} from '@lmco/smodule-extended-cart';
import {expect, it} from 'vitest';
import type {CutleryEnv} from './ids';
import type {Msg} from './messages';
import {
  addOneCutlerySetMsg as add,
  makeUpdateClusterMsg,
  msgs,
  removeOneCutlerySetMsg as remove,
  switchCutleryEnabledMsg as toggle,
} from './messages';
import type {State} from './state';
import {init, onDispose, update} from './update';

/** In these tests the current order keeps the cart, so all its data is in the environment. */
const makeEnv = (rteExtensions: readonly {retailerId: string; cutleryQuantity: number}[]) => {
  const clusters = [{id: 'store-9', specification: {retailerId: '9'}}];
  const cart = {cart: {clusters, rteExtensions}, retailers: [{id: '9'}], stores: []};
  return {
    id: asModuleId('cutlery'),
    flags: {clusterId: 'store-9', retailerId: 9},
    state: {get: (id: string) => (id === cartId ? {type: 'READY', data: {cart}} : undefined)},
  } as unknown as CutleryEnv;
};
const env = makeEnv([{retailerId: '8', cutleryQuantity: 4}]);

const textOf = (effects: unknown) => JSON.stringify([effects].flat(Number.POSITIVE_INFINITY) as Effect[]);

const runMessages = (state: State, ...sent: readonly Msg[]) => {
  let effects = '';
  for (const msg of sent) {
    const [next, did] = update(msg, state, env);
    state = next;
    effects = textOf(did);
  }
  return {state, effects, amount: state.data.cutleriesAmount};
};

it('counts from one to ten, and switches off below one', () => {
  const [off] = init(env);
  expect(off.data).toMatchObject({cutleriesAmount: 0, isEnabled: false, isAtMinimum: false});
  const one = runMessages(off, toggle()).state;
  expect(one.data).toMatchObject({cutleriesAmount: 1, isEnabled: true, isAtMinimum: true});
  expect(runMessages(one, remove()).state.data).toMatchObject({cutleriesAmount: 0, isEnabled: false});
  const maximum = runMessages(one, ...Array.from({length: 9}, () => add())).state;
  expect(maximum.data).toMatchObject({cutleriesAmount: 10, isAtMaximum: true});
  const refused = runMessages(maximum, add());
  expect([refused.amount, refused.effects]).toEqual([10, expect.stringContaining('максимальное')]);
  expect(refused.effects).not.toContain('UPDATE_CLUSTER');
});

it('sends the last amount together with those of other restaurants, and later changes after the response', () => {
  const [off] = init(env);
  const pressed = runMessages(off, toggle(), add(), add());
  expect(pressed.effects).toContain('"timeMs":1500');
  const first = runMessages(pressed.state, makeUpdateClusterMsg(3));
  expect(first.effects).toContain(
    JSON.stringify([
      {retailerId: '8', cutleryQuantity: 4},
      {retailerId: '9', cutleryQuantity: 3},
    ]),
  );
  const whileSaving = runMessages(first.state, add(), msgs.FLUSH());
  expect(whileSaving.effects).not.toContain('cutleryQuantity');
  expect(runMessages(whileSaving.state, msgs.CLUSTER_UPDATED({ok: true})).effects).toContain(
    '"cutleryQuantity":4}]',
  );
});

it('shows the server’s amount after a refusal, and sends a change when the customer leaves the cart', () => {
  const pressed = runMessages(init(env)[0], toggle()).state;
  expect(textOf(onDispose(pressed, env))).toContain('"cutleryQuantity":1');
  const refused = runMessages(pressed, msgs.FLUSH(), msgs.CLUSTER_UPDATED({ok: false}));
  expect([refused.amount, refused.effects]).toEqual([0, expect.stringContaining('Не получилось')]);
  expect(textOf(onDispose(refused.state, env))).not.toContain('cutleryQuantity');
});
