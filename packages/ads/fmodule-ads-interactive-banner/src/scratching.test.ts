import {expect, it} from 'vitest';
import {findCoveredCells, isScratched, makeGrid} from './scratching';

it.each([
  [375, 24],
  [412, 27],
  [320, 21],
])('makes a grid that fits a screen of %i', (screen, count) => {
  expect(makeGrid(screen - 32)).toHaveLength(count);
});

it('opens when 90% are scratched', () => {
  expect([isScratched(21, 24), isScratched(22, 24)]).toEqual([false, true]);
});

it('finds all cells on the line between two touch events', () => {
  const grid = makeGrid(343);
  const [first] = grid;
  expect(findCoveredCells(grid, first!, {x: 343, y: first!.y})).toEqual([0, 1, 2, 3, 4, 5, 6, 7]);
  expect(findCoveredCells(grid, first!, first!)).toEqual([0]);
});
