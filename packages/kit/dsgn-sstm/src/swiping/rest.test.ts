import {expect, it} from 'vitest';
import {followFinger, getRest} from './rest';

it.each([
  [-20, true, 0],
  [-30, true, -56],
  [-120, true, 'deleted'],
  [-120, false, -56],
  [15, true, 0],
] as const)('dragged to %i, with deletion by swipe %s, moves to %s', (x, canBeDeletedBySwipe, rest) => {
  expect(getRest(followFinger(x, canBeDeletedBySwipe), canBeDeletedBySwipe)).toBe(rest);
});
