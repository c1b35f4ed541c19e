import {expect, it} from 'vitest';
import {getTooltipPosition} from './tooltip-position';
import {addSnackbar, isCoveredBySnackbar} from './visible-snackbars';

const screen = {width: 390, height: 800};
const size = {width: 220, height: 60};
const place = (x: number, y: number, position?: 'bottom') =>
  getTooltipPosition({x, y, width: 40, height: 40}, screen, size, 24, position);

it('is above its anchor and points to its middle', () => {
  expect(place(175, 400)).toMatchObject({left: 85, arrowLeft: 102, arrowTop: 52});
  expect(place(175, 400)?.top).toBeLessThan(400 - 60);
});

it('is below an anchor at the top of the screen', () => {
  const bubble = place(175, 60);
  expect(bubble?.top).toBeGreaterThan(100);
  expect(bubble?.arrowTop).toBe(-8);
});

it('is below its anchor if requested, but above it at the bottom of the screen', () => {
  expect(place(175, 400, 'bottom')?.top).toBeGreaterThan(440);
  expect(place(175, 700, 'bottom')?.top).toBeLessThan(700 - 60);
});

it('stays within the screen, with its arrow within the tooltip', () => {
  expect(place(0, 400)).toMatchObject({left: 8, arrowLeft: 8});
  expect(place(350, 400)).toMatchObject({left: 162, arrowLeft: 196});
});

it('has no position without a visible anchor', () => {
  expect(place(175, -50)).toBeUndefined();
  expect(place(175, 800)).toBeUndefined();
  expect(getTooltipPosition({x: 0, y: 0, width: 0, height: 0}, screen, size, 24)).toBeUndefined();
});

it('waits while a snackbar covers its position', () => {
  const isCovered = (y: number) => isCoveredBySnackbar({x: 162, y, width: 220, height: 60});
  const notice = {x: 8, y: 660, width: 374, height: 52} as DOMRect;
  const remove = addSnackbar({current: {getBoundingClientRect: () => notice}});
  expect([590, 610, 700, 720].map(isCovered)).toEqual([false, true, true, false]);
  remove();
  expect(isCovered(700)).toBe(false);
});
