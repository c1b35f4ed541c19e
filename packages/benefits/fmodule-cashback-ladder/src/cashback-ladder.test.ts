import {FeatureFlagServiceInstance} from '@lmco/smodule-feature-flags';
import {makeAnswer, makeErrorAnswer} from '@lmco/smodule-http';
import {loyaltiesInstanceId} from '@lmco/smodule-loyalties';
import {olvaPrimeInfoInstanceModuleId} from '@lmco/smodule-olva-prime-info';
import {beforeEach, expect, it, vi} from 'vitest';
import type {LadderEnv, Msg} from './ids';
import {msgs} from './ids';
import {getLadderSize} from './size';
import {getCurrentCashbackNumber, init, update} from './update';

const cart = {shipmentTotal: 1050, hasAlcohol: false, vertical: 'GROCERY', retailerSlug: 'telega'};
const subscriber = {status: 'registered', isSubscribed: true};

const envOf = ({status, isSubscribed}: typeof subscriber, vertical = 'GROCERY') =>
  ({
    id: 'ladder',
    flags: {cart: {...cart, vertical}, host: {moduleId: 'tab', resultMsg: 'ROOM'}},
    state: {
      get: (id: string) =>
        ({
          [loyaltiesInstanceId]: {type: 'LOADED', data: {loyalties: [{loyaltyId: 'olva_loyalty', status}]}},
          [olvaPrimeInfoInstanceModuleId]: {isLoaded: true, isOlvaPrimeSubscriptionActive: isSubscribed},
        })[id],
    },
  }) as unknown as LadderEnv;

const walk = (start: ReturnType<typeof init>[0], env: LadderEnv, ...messages: readonly Msg[]) => {
  let [state, effects]: readonly [typeof start, unknown] = [start, []];
  for (const message of messages) [state, effects] = update(message, state, env);
  return {state, text: JSON.stringify(effects)};
};

const ladder = {progress: 1.1, levels: ['3%', '5%'], text: 'Ещё 450 ₽'};
const received = msgs.ladderReceived(makeAnswer(ladder) as never);

beforeEach(() => {
  vi.spyOn(FeatureFlagServiceInstance, 'getIsFeatureFlagEnabled').mockReturnValue(false);
});

it('requests the ladder again for each cart total, and keeps its height until the response arrives', () => {
  const env = envOf(subscriber);
  const [begun, effects] = init(env);
  expect(JSON.stringify(effects)).toContain('shipment_total=1050');
  const known = walk(begun, env, received);
  expect(known.state.ladder).toEqual(ladder);

  const again = walk(known.state, env, msgs.cartChanged(cart));
  expect(again.text).not.toContain('shipment_total');
  const more = walk(known.state, env, msgs.cartChanged({...cart, shipmentTotal: 1200}));
  expect(more.text).toMatch(/shipment_total=1200.*"replacesPrevious":true/);
  expect(getLadderSize(more.state)).toEqual(getLadderSize(known.state));

  const failed = walk(more.state, env, msgs.ladderReceived(makeErrorAnswer(0, {}) as never));
  expect([getLadderSize(failed.state), failed.text]).toEqual([undefined, expect.stringContaining('ROOM')]);
});

it('disappears when the subscription ends, and ignores a late response', () => {
  const [begun] = init(envOf(subscriber));
  const env = envOf({...subscriber, isSubscribed: false});
  const ended = walk(begun, env, msgs.membershipChanged(undefined));
  expect([ended.state.type, ended.text]).toEqual(['UNAVAILABLE', expect.stringContaining('ROOM')]);
  expect(walk(ended.state, env, received).state.type).toBe('UNAVAILABLE');
  expect(walk(ended.state, envOf(subscriber), msgs.membershipChanged(undefined)).text).toContain('=1050');
});

it.each([
  ["customers who haven't joined the programme", {...subscriber, status: 'not_registered'}, 'GROCERY'],
  ['pharmacies', subscriber, 'PHARM'],
])('has no ladder for %s', (_, standing, vertical) => {
  const [state, effects] = init(envOf(standing, vertical));
  expect([state.type, JSON.stringify(effects)]).toEqual(['UNAVAILABLE', expect.not.stringContaining('1050')]);
});

it.each([
  [1.7, ['3%', '5% бонусами'], 5],
  [0, ['3 %'], 0],
  [2, ['3%', '5%'], 0],
  [-1, ['3%'], 0],
])('reads the cashback percentage at progress %s of %j', (progress, levels, cashback) => {
  expect(getCurrentCashbackNumber({progress, levels})).toBe(cashback);
});
