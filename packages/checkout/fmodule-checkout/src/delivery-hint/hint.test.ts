import type {Env} from '@lmco/core-runtime';
import {expect, it} from 'vitest';
import {init, msgs, update} from './module';

const NOW = Date.UTC(2026, 5, 1);
const daysAgo = (days: number) => String(NOW - days * 24 * 60 * 60_000);

it.each([
  ['never', null, true],
  ['89 days ago', daysAgo(89), false],
  ['90 days ago', daysAgo(90), true],
  ['at a time in the future, because the clock was wrong', daysAgo(-365), true],
  ['at an invalid time', 'undefined', true],
])('decides whether the hint is due if it was last shown: %s', (_, item, isDue) => {
  const read = msgs.shownAtRead({item} as never);
  expect(update(read, init()[0], {currentTime: NOW} as Env)[0]).toEqual({isDue});
});
