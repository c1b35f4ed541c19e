import {expect, it} from 'vitest';
import {getShownValues, moveThumbs, type Thumbs, toStep} from './thumbs';

const track = {width: 300, stepWidth: 30, isRangeEnabled: true};
const rest: Thumbs = {left: 60, right: 240, move: ''};

it.each([
  ['takes the nearer thumb', rest, 200, {left: 60, right: 200, move: 'right'}],
  ['keeps the thumb past the middle', {...rest, move: 'left'}, 200, {left: 200, right: 240, move: 'left'}],
  ['keeps a step between the thumbs', {...rest, move: 'left'}, 260, {left: 210, right: 240, move: 'left'}],
  ['stays on the track', {...rest, move: 'right'}, 999, {left: 60, right: 300, move: 'right'}],
  ['lets the right thumb wait left of the middle', {...rest, move: 'right'}, 90, {...rest, move: 'right'}],
] as const)('%s', (_, thumbs, x, expected) => {
  expect(moveThumbs(thumbs, x, track)).toEqual(expected);
});

const limits = {minLimit: 0, maxLimit: 100, step: 10};

it.each([
  ['pushes the left value a step below', {left: 120, right: 120, move: 'left'}, 200, true, [50, 60]],
  ['pushes the right value a step above', {left: 120, right: 120, move: 'right'}, 200, true, [60, 70]],
  ['ends at the limits', {left: -40, right: 260, move: 'left'}, 200, true, [0, 100]],
  [
    'shows the highest value beside a single thumb',
    {left: 50, right: 0, move: 'left'},
    200,
    false,
    [30, 100],
  ],
  ['shows the limits before the first layout', {left: 0, right: 0, move: ''}, 0, true, [0, 100]],
] as const)('%s', (_, thumbs, width, isRangeEnabled, [left, right]) => {
  expect(getShownValues(thumbs, {width, isRangeEnabled}, limits)).toEqual({left, right});
});

it('leaves no dust on fractions', () => {
  expect(toStep(0.31, 0.1)).toBe(0.3);
});
