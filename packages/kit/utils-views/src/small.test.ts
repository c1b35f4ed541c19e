import {expect, it} from 'vitest';
import {sampledNodeCalculation} from './sampler';
import {findLastSpaceBefore, isInRange, isRectangleContainRectangle, pick} from './small';
import {combineTestID, testProps} from './test-ids';

it.each([
  ['a bc', -1, -1],
  ['ab cd', 1, -1],
  ['ab cd', 2, 2],
  ['abcde ', 10, 5],
])('finds the last space of "%s" up to %i at %i', (text, position, expected) => {
  expect(findLastSpaceBefore(text, position)).toBe(expected);
});

it('ignores fractions of a point in rectangles, and excludes the lower bound of a range', () => {
  const outer = {left: 10.2, top: 0, right: 100.9, bottom: 50};
  expect(isRectangleContainRectangle(outer, {left: 10.7, top: 0, right: 100.2, bottom: 50})).toBe(true);
  expect(isRectangleContainRectangle(outer, {left: 9.9, top: 0, right: 100.2, bottom: 50})).toBe(false);
  expect([5, 6, 10, 11].map(value => isInRange(value, 5, 10))).toEqual([false, true, true, false]);
});

it('picks only keys that exist', () => {
  const record: {a: number; b?: number} = {a: 1};
  expect(pick(record, ['a', 'b'])).toEqual({a: 1});
});

it('joins the defined parts to a test id', () => {
  expect(combineTestID(undefined, 'Header')).toBe('Header');
  expect(testProps('Cart', undefined, 'PlusButton')).toEqual({testID: 'Cart.PlusButton'});
  expect(testProps(undefined)).toEqual({});
});

it('calculates at once, then collects changes until the period ends', () => {
  const [open, effects] = sampledNodeCalculation({data: {}}, {id: 'cart'});
  expect(effects).toHaveLength(2);
  const [waiting, none] = sampledNodeCalculation(open, {id: 'cart'});
  expect(waiting.data).toEqual({isUpdateNodesTimerRunning: true, shouldUpdateNodesAfterTimeout: true});
  expect(none).toEqual([]);
});
