import type {Env} from '@lmco/core-runtime';
import {genModuleId} from '@lmco/core-runtime';
import {ELoyaltyIds} from '@lmco/core-utils';
import {instId as orderId} from '@lmco/smodule-current-order';
import {FeatureFlagServiceInstance} from '@lmco/smodule-feature-flags';
import {makeAnswer, makeErrorAnswer} from '@lmco/smodule-http';
import {loyaltiesInstanceId} from '@lmco/smodule-loyalties';
import {beforeEach, expect, it, vi} from 'vitest';
import type {Msg} from './ids';
import {msgs} from './ids';
import type {State} from './state';
import {getButtonType, initialState} from './state';
import {update} from './update';

beforeEach(() => {
  vi.restoreAllMocks();
  vi.spyOn(FeatureFlagServiceInstance, 'getIsFeatureFlagEnabled').mockReturnValue(false);
});

const loyaltyId = ELoyaltyIds.olvaLoyalty;

type World = {
  status?: string;
  balance?: number;
  toolId?: string;
  itemTotal?: number;
  spent?: number;
  saves?: readonly unknown[];
  incident?: object;
};

const makeEnv = ({status = 'registered', balance = 500, toolId = 'card', ...world}: World) => {
  const {itemTotal = 900, spent = 0, saves = [], incident: chargeCheckout} = world;
  const informing = {components: {chargeCheckout}};
  const order = {
    number: 'C1',
    paymentTool: {id: toolId},
    loyalties: spent > 0 ? [{id: loyaltyId, amount: 0, deliveryDiscount: -spent}] : [],
    shipments: [{checkout: true, itemTotal}],
  };
  const parts = {id: 'parts', data: {unavailableLoyalties: [{loyaltyId}]}};
  const states: Readonly<Record<string, unknown>> = {
    [loyaltiesInstanceId]: {type: 'LOADED', data: {loyalties: [{loyaltyId, status, balance, informing}]}},
    [orderId]: {type: 'ready', data: {order}},
    [genModuleId('smodule-payments', 'smodule')]: {
      type: 'READY',
      data: {tools: [{id: 'card', data: {}}, parts], saves},
    },
  };
  return {
    id: 'bonuses',
    flags: {loyaltyId},
    state: {get: (id: string) => states[id], has: (id: string) => id in states},
  } as unknown as Env<{loyaltyId: string}>;
};

/** Runs the steps: each is a message, or a change of the state outside the module. */
const walk = (...steps: readonly (World | Msg)[]) => {
  let state: State = initialState;
  let world: World = {};
  let text = '';
  for (const step of steps) {
    const isMsg = 'type' in step;
    if (!isMsg) world = step;
    const [next, effects] = update(isMsg ? (step as Msg) : msgs.conditionsChanged(0), state, makeEnv(world));
    state = next;
    text = JSON.stringify(effects);
  }
  return {state, text, look: getButtonType(state)};
};

const limits = (maxAmount: number) => msgs.limitsReceived(makeAnswer({maxAmount}) as never);
const ready = [{}, limits(320)];

it.each<[string, readonly (World | Msg)[], string]>([
  ['shows a skeleton until the limits have loaded', [{}], 'skeleton'],
  ['is a button once the limits have loaded', ready, 'button'],
  ["is hidden if the order can't take bonuses", [{}, limits(0)], 'none'],
  ['invites customers to join the programme', [{status: 'not_registered'}], 'join'],
  ['becomes a button when the customer has joined', [{status: 'not_registered'}, {}, limits(320)], 'button'],
  ['is disabled while the payment method allows no bonuses', [...ready, {toolId: 'parts'}], 'incident'],
  ['stays disabled when the limits load after that', [{}, {toolId: 'parts'}, limits(320)], 'incident'],
  [
    'becomes a button again with another payment method',
    [...ready, {toolId: 'parts'}, {}, limits(320)],
    'button',
  ],
  [
    'is disabled during an incident that prevents spending bonuses',
    [...ready, {incident: {text: 'Чиним', disabled: true}}],
    'incident',
  ],
  [
    "stays a button during an incident that doesn't prevent it",
    [...ready, {incident: {text: 'Чиним', disabled: false}}],
    'button',
  ],
  [
    'shows why the server refuses',
    [{}, msgs.limitsReceived(makeErrorAnswer(422, {errorMessages: [{humanMessage: 'Нельзя'}]}) as never)],
    'incident',
  ],
  ['offers a retry after a lost response', [{}, msgs.limitsReceived(makeErrorAnswer(0) as never)], 'failed'],
])('the row %s', (_, steps, look) => {
  expect(walk(...steps).look).toBe(look);
});

it('requests new limits only if the order has changed, and not while a payment method is being saved', () => {
  expect(walk({}).text).toContain('limits');
  expect(walk(...ready, {balance: 100}).text).not.toContain('limits');
  expect(walk(...ready, {itemTotal: 1200}).text).toContain('limits');
  expect(walk(...ready, {itemTotal: 1200, saves: [1]}).text).not.toContain('limits');
});

it('applies an amount once and within the balance, and says when another payment method removes the bonuses', () => {
  const applying = walk({balance: 200}, limits(320), msgs.amountSelected(300));
  expect(applying).toMatchObject({state: {type: 'APPLYING'}, text: expect.stringContaining('"amount":200')});
  expect(walk({}, limits(320), msgs.amountSelected(300), msgs.amountSelected(300)).text).toBe('[]');

  // Without a response the order is loaded again, because the bonuses may have been applied.
  const lost = [...ready, msgs.amountSelected(300), msgs.orderSaved({error: 'lost'})];
  expect(walk(...lost)).toMatchObject({
    state: {type: 'APPLYING'},
    text: expect.stringContaining('SYNC_ORDER'),
  });
  const read = msgs.orderReloaded(undefined);
  expect(walk(...lost, read)).toMatchObject({
    look: 'button',
    text: expect.stringContaining('Не\u00a0получилось'),
  });
  expect(walk(...lost, {spent: 300}, read)).toMatchObject({
    state: {data: {appliedBonuses: 300}},
    text: expect.not.stringContaining('Не\u00a0получилось'),
  });
  const spent = [...ready, {spent: 300}];
  expect(walk(...spent).state.data.appliedBonuses).toBe(300);
  expect(walk(...spent, {toolId: 'parts'}).text).toContain('на\u00a0счёте');
});

it('shows an incident only while there is one', () => {
  const notice = {text: 'Спишем позже', tooltip: 'Чиним', disabled: false};
  expect(walk(...ready, {incident: notice}).state.data.incidentTexts).toEqual(notice);
  expect(walk(...ready, {incident: notice}, {}).state.data.incidentTexts).toBeUndefined();
});
