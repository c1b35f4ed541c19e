import type {Env} from '@lmco/core-runtime';
import {FeatureFlagServiceInstance} from '@lmco/smodule-feature-flags';
import type {OlvaPrimePublicState} from '@lmco/smodule-olva-prime-info';
import {beforeEach, expect, it, vi} from 'vitest';
import type {Msg} from './ids';
import {msgs} from './ids';
import type {WaitState} from './state';
import {init, update} from './update';

/** What is known of the subscription while a message is handled. */
const env = (info: Partial<OlvaPrimePublicState>) =>
  ({isAuthorized: true, state: {get: () => info}}) as unknown as Env;
const inactive = {isLoaded: true, isOlvaPrimeSubscriptionActive: false};
const active = {isLoaded: true, isOlvaPrimeSubscriptionActive: true};

const walk = (start: WaitState, ...steps: readonly (readonly [Msg, object?])[]) => {
  let [state, effects]: readonly [WaitState, unknown] = [start, []];
  for (const [message, info = inactive] of steps) [state, effects] = update(message, state, env(info));
  return {state, text: JSON.stringify(effects)};
};

const changed = msgs.handleOlvaPrimeInfoStateChange();
const check = msgs.checkPrimeSubscription();
const answered = msgs.attachAnswered({ok: false} as never);
const [idle] = init();
const waiting = walk(idle, [msgs.switchToWaiting({payment: '7'})]).state;

beforeEach(() => {
  vi.spyOn(FeatureFlagServiceInstance, 'getIsFeatureFlagEnabled').mockReturnValue(true);
});

it('attaches the paid subscription again at each check, and goes by what the service then says', () => {
  expect(walk(idle, [check]).text).toBe('[]');
  const begun = walk(waiting, [check]);
  expect([begun.state.type, begun.text]).toEqual([
    'CHECKING_SUBSCRIPTION',
    expect.stringContaining('\\"payment\\":\\"7\\"'),
  ]);
  // Only the answer to the check's own request ends it.
  expect(walk(begun.state, [changed]).state.type).toBe('CHECKING_SUBSCRIPTION');
  const notYet = walk(begun.state, [answered], [changed]);
  expect([notYet.state.type, notYet.text]).toEqual([
    'PENDING_SUBSCRIPTION',
    expect.stringContaining('Подключаем Vuzez'),
  ]);
  const failed = walk(begun.state, [answered], [changed, {isLoaded: false, isError: true}]);
  expect(failed.state.type).toBe('PENDING_SUBSCRIPTION');
  const applied = walk(notYet.state, [check], [answered], [changed, active]);
  expect([applied.state.type, applied.text]).toEqual([
    'PRIME_APPLIED',
    expect.stringContaining('Подключили подписку'),
  ]);
});

it('waits on after a restart, and not for the next customer', () => {
  const stored = msgs.storedRead({item: JSON.stringify(waiting.query)} as never);
  expect(walk(idle, [stored]).state).toEqual(waiting);
  expect(walk(idle, [msgs.storedRead({item: '[1]'} as never)]).state.type).toBe('IDLE');
  const left = walk(waiting, [msgs.authChanged(false)]);
  expect([left.state.type, left.state.query]).toEqual(['IDLE', null]);
  expect(left.text).toContain('QUERY');
  // Attached by another phone meanwhile.
  expect(walk(waiting, [changed, active]).state.type).toBe('PRIME_APPLIED');
});

it('tells whoever subscribes too late for the news that a subscription is paid for', () => {
  const late = msgs.subscribeOnStateChange({moduleId: 'sale', resultMsg: 'waitingChanged'});
  expect(walk(waiting, [late]).text).toContain('waitingChanged');
  expect(walk(idle, [late]).text).toBe('[]');
});
