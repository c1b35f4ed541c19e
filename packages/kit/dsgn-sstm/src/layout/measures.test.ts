import {expect, it} from 'vitest';
import {getMaxElementsThatFit} from '../lists/measures';
import {getBarHeight, getBottomPadding, getSmallImageMaxWidth} from './measures';

const resizeTo = (width: number) => {
  Object.defineProperty(document.documentElement, 'clientWidth', {value: width, configurable: true});
  window.dispatchEvent(new Event('resize'));
};

it.each([
  [getBarHeight(30, false), 30],
  [getBarHeight(0, true), 0],
  [getBarHeight(30, true), 48],
  [getBarHeight(60, true), 60],
  [getBottomPadding(20, 0), 40],
  [getBottomPadding(20, 16), 16],
  [getSmallImageMaxWidth(360), 215],
  [getSmallImageMaxWidth(361), 258],
  [getSmallImageMaxWidth(430), 346],
  [getSmallImageMaxWidth(431), undefined],
])('computes %s', (measured, expected) => expect(measured).toBe(expected));

it.each([
  [360, 0, 6],
  [360, 16, 5],
  [430, 0, 7],
  [79, 0, 0],
  [80, 0, 1],
  [20, 0, 0],
])('fits small cards on a screen with width %i and paddings of %i', (width, paddingHorizontal, count) => {
  resizeTo(width);
  expect(getMaxElementsThatFit({paddingHorizontal})).toBe(count);
});
