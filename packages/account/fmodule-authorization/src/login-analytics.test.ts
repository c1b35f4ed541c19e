import type {Env, Message} from '@lmco/core-runtime';
import {defineModule, getSupervisor, next, pair, regModuleDefinition} from '@lmco/core-runtime';
import {afterEach, beforeEach, expect, it, vi} from 'vitest';
import {analyticsEffects} from '../index';
import './handlers';

const analytics = defineModule<readonly Message[], Message, Env>({
  id: 'analytics',
  uniqId: 'smodule',
  init: () => next([]),
  update: (msg, heard) => next([...heard, msg]),
});
const runner = defineModule<null, Message, Env>({
  id: 'runner',
  init: () => next(null),
  update: (effect, state) => pair(state, effect as never),
});
regModuleDefinition(analytics);
regModuleDefinition(runner);

beforeEach(() => {
  vi.useFakeTimers();
});
afterEach(() => {
  vi.useRealTimers();
});

it('remembers a failed sign-in for a minute, until the next one', () => {
  const [, {state}] = getSupervisor().spawn(analytics);
  const [, {dispatch}] = getSupervisor().spawn(runner);
  const login = () => {
    dispatch(analyticsEffects.trackLogin({}));
    const {data} = state.get().at(-1)!;
    return (data as {eventData: {isAfterError: boolean}}).eventData.isAfterError;
  };
  const fail = () => dispatch(analyticsEffects.trackLoginFailed({failReason: ['500']}));
  expect(login()).toBe(false);
  fail();
  vi.advanceTimersByTime(50_000);
  fail();
  vi.advanceTimersByTime(59_000);
  expect([login(), login()]).toEqual([true, false]);
  fail();
  vi.advanceTimersByTime(60_000);
  expect(login()).toBe(false);
});
