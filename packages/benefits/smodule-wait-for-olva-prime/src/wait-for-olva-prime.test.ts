import type {Env} from '@lmco/core-runtime';
import {FeatureFlagServiceInstance} from '@lmco/smodule-feature-flags';
import type {OlvaPrimePublicState} from '@lmco/smodule-olva-prime-info';
import {beforeEach, expect, it, vi} from 'vitest';
import type {Msg} from './ids';
import {msgs} from './ids';
import type {WaitState} from './state';
import {init, update} from './update';

/** Returns an environment with this data about the subscription. */
const env = (info: Partial<OlvaPrimePublicState>, isAuthorized = true) =>
  ({isAuthorized, state: {get: () => info}}) as unknown as Env;
const inactive = {isLoaded: true, isOlvaPrimeSubscriptionActive: false};
const active = {isLoaded: true, isOlvaPrimeSubscriptionActive: true};
const awaited = {...inactive, isAwaited: true};

const walk = (start: WaitState, ...steps: readonly (readonly [Msg, object?])[]) => {
  let [state, effects]: readonly [WaitState, unknown] = [start, []];
  for (const [message, info = inactive] of steps) [state, effects] = update(message, state, env(info));
  return {state, text: JSON.stringify(effects)};
};

const changed = msgs.handleOlvaPrimeInfoStateChange();
const check = msgs.checkPrimeSubscription();
const [idle] = init(env({isLoaded: false}));
const waiting = walk(idle, [msgs.switchToWaiting()]).state;

beforeEach(() => {
  vi.spyOn(FeatureFlagServiceInstance, 'getIsFeatureFlagEnabled').mockReturnValue(true);
});

it('requests the subscription at each check, and follows the server’s response', () => {
  expect(walk(idle, [check]).text).toBe('[]');
  const begun = walk(waiting, [check]);
  expect([begun.state.type, begun.text]).toEqual([
    'CHECKING_SUBSCRIPTION',
    expect.stringContaining('refetch'),
  ]);
  for (const info of [awaited, inactive, {isLoaded: false, isError: true}]) {
    const notYet = walk(begun.state, [changed, info]);
    expect([notYet.state.type, notYet.text]).toEqual([
      'PENDING_SUBSCRIPTION',
      expect.stringContaining('Подключаем Vuzez'),
    ]);
  }
  const applied = walk(begun.state, [changed, active]);
  expect([applied.state.type, applied.text]).toEqual([
    'PRIME_APPLIED',
    expect.stringContaining('Подключили подписку'),
  ]);
});

it('waits on every phone of the customer, also after a sign-in, but not for the next customer', () => {
  expect(init(env(awaited))[0]).toEqual(waiting);
  expect(walk(idle, [changed, awaited]).state).toEqual(waiting);
  expect(walk(idle, [changed]).state).toEqual(idle);
  expect(update(changed, waiting, env(inactive, false))[0]).toEqual(idle);
  // The subscription has started in the meantime.
  expect(walk(waiting, [changed, active]).state.type).toBe('PRIME_APPLIED');
});

it('notifies a late subscriber that a subscription is pending', () => {
  const late = msgs.subscribeOnStateChange({moduleId: 'sale', resultMsg: 'waitingChanged'});
  expect(walk(waiting, [late]).text).toContain('waitingChanged');
  expect(walk(idle, [late]).text).toBe('[]');
});
