import {expect, it} from 'vitest';
import {getRestPosition, limitSwipe} from './swipe-rules';

it.each([
  [-20, true, 0],
  [-30, true, -56],
  [-120, true, 'deleted'],
  [-120, false, -56],
  [15, true, 0],
] as const)('dragged to %i, with deletion by swipe %s, moves to %s', (x, canBeDeletedBySwipe, rest) => {
  expect(getRestPosition(limitSwipe(x, canBeDeletedBySwipe), canBeDeletedBySwipe)).toBe(rest);
});
