import {expect, it} from 'vitest';
import {findCovered, isScratched, makeGrid} from './scratching';

it.each([
  [375, 24],
  [412, 27],
  [320, 21],
])('has as many points as fit a screen of %i', (screen, count) => {
  expect(makeGrid(screen - 32)).toHaveLength(count);
});

it('opens at nine tenths', () => {
  expect([isScratched(21, 24), isScratched(22, 24)]).toEqual([false, true]);
});

it('finds what a quick stroke covers, also between two touches', () => {
  const grid = makeGrid(343);
  const [first] = grid;
  expect(findCovered(grid, first!, {x: 343, y: first!.y})).toEqual([0, 1, 2, 3, 4, 5, 6, 7]);
  expect(findCovered(grid, first!, first!)).toEqual([0]);
});
