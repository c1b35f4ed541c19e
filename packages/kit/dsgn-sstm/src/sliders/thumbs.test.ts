import {expect, it} from 'vitest';
import {getMovedValue, getNeighbour, moveThumbs, type Thumbs, toStep} from './thumbs';

const track = {width: 300, stepWidth: 30, isRangeEnabled: true};
const rest: Thumbs = {left: 60, right: 240, move: ''};

it.each([
  ['moves the nearer thumb', rest, 200, {left: 60, right: 200, move: 'right'}],
  [
    'keeps moving the same thumb past the middle',
    {...rest, move: 'left'},
    200,
    {left: 200, right: 240, move: 'left'},
  ],
  ['keeps a step between the thumbs', {...rest, move: 'left'}, 260, {left: 210, right: 240, move: 'left'}],
  ['stays on the track', {...rest, move: 'right'}, 999, {left: 60, right: 300, move: 'right'}],
  [
    'leaves the right thumb in place while the finger is left of the middle',
    {...rest, move: 'right'},
    90,
    {...rest, move: 'right'},
  ],
] as const)('%s', (_, thumbs, x, expected) => {
  expect(moveThumbs(thumbs, x, track)).toEqual(expected);
});

const roundLimits = {minLimit: 0, maxLimit: 100, step: 10};
const unevenLimits = {minLimit: 99, maxLimit: 1234, step: 100};

it.each([
  ['keeps the left value a step below the right one', roundLimits, 0.6, {name: 'right', value: 60}, 50],
  ['keeps the right value a step above the left one', roundLimits, 0.6, {name: 'left', value: 60}, 70],
  ['reaches a limit that is no multiple of the step', unevenLimits, 0, {name: 'right', value: 1234}, 99],
  ['reaches a limit that is no multiple of the step', unevenLimits, 1, {name: 'left', value: 99}, 1234],
  ['uses multiples of the step between the limits', unevenLimits, 0.5, undefined, 700],
  [
    'stays inside limits that are less than a step apart',
    {...unevenLimits, maxLimit: 120},
    0.9,
    undefined,
    100,
  ],
] as const)('%s', (_, limits, place, other, expected) => {
  expect(getMovedValue(place, limits, other)).toBe(expected);
});

it('moves step by step from one limit to the other', () => {
  const walk = [99];
  while (walk.at(-1) !== 1234) walk.push(getNeighbour(walk.at(-1)!, 1, unevenLimits));
  expect(walk).toEqual([99, 100, 200, 300, 400, 500, 600, 700, 800, 900, 1000, 1100, 1200, 1234]);
  expect(getNeighbour(1234, -1, unevenLimits)).toBe(1200);
  expect(getNeighbour(0.3, 1, {minLimit: 0, maxLimit: 1, step: 0.1})).toBe(0.4);
});

it('removes floating-point errors', () => {
  expect(toStep(0.31, 0.1)).toBe(0.3);
});
