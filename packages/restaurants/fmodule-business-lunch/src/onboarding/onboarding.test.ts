import type {Env} from '@lmco/core-runtime';
import {expect, it} from 'vitest';
import {init, update} from './update';

const env = {id: 'hint'} as Env;

it.each([
  ['viewed', false],
  [null, true],
  ['', true],
  ['seen', true],
])('shows the hint unless it is stored as viewed (stored: "%s", shown: %s)', (item, isShown) => {
  const [state, read] = init();
  expect(JSON.stringify(read)).toContain('RTE_COMBO_ONBOARDING_VIEWED');
  const [after, effects] = update({type: 'onboardingViewedReceived', data: {item}}, state, env);
  const done = JSON.stringify(effects);
  expect(after).toBe(state);
  expect(done.includes('Первое, второе')).toBe(isShown);
  expect(done.includes('"item":"viewed"')).toBe(isShown);
  // The module ends itself.
  expect(done).toMatch(/disposeModule.*"hint"/);
});
