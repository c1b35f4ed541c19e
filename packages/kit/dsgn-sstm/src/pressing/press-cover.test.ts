import {DOUBLE_PRESS_MS} from '@lmco/core-utils';
import {beforeEach, expect, it, vi} from 'vitest';
import {pressCover} from './press-cover';

beforeEach(() => {
  vi.useFakeTimers();
  return () => vi.useRealTimers();
});

const button = {pageX: 200, pageY: 700};
const back = {pageX: 30, pageY: 30};

/** Returns whether a press counts. `lateMs` is the time between the touch and its handling. */
const press = (place: {pageX: number; pageY: number}, lateMs = 0): boolean =>
  !pressCover.handleTouch({...place, timestamp: performance.now() - lateMs});
const wait = (milliseconds: number) => vi.advanceTimersByTime(milliseconds);

it.each([
  {name: 'ignores the second half of a double tap', appearsAfter: 100, pressedAfter: 100, counts: false},
  {
    name: 'ignores a press on something new under the finger',
    appearsAfter: 2000,
    pressedAfter: 50,
    counts: false,
  },
  {
    name: 'accepts it when the customer had time to read',
    appearsAfter: 2000,
    pressedAfter: 450,
    counts: true,
  },
  {name: 'accepts a press on a screen that shows again', appearsAfter: 2000, isNew: false, counts: true},
  {name: 'accepts a fast press at another place', place: {pageX: 260, pageY: 700}, counts: true},
  {name: 'lets the customer go back through two screens', first: back, place: back, counts: true},
])(
  '$name',
  ({first = button, place = button, appearsAfter = 50, pressedAfter = 50, isNew = true, counts}) => {
    press(first);
    wait(appearsAfter);
    pressCover.coverLastPress(isNew);
    wait(pressedAfter);
    expect(press(place)).toBe(counts);
  },
);

it('ignores the second half of a double tap also if a busy phone delivers it late', () => {
  press(button);
  pressCover.coverLastPress(false);
  wait(1000);
  expect(press(button, 1000 - DOUBLE_PRESS_MS / 2)).toBe(false);
});

it('accepts a press at the same place if the customer has pressed elsewhere in between', () => {
  press(button);
  pressCover.coverLastPress(true);
  expect([press(back), press(button)]).toEqual([true, true]);
});

it('accepts fast presses on a button that was already there', () => {
  press(button);
  pressCover.coverLastPress(true);
  wait(1000);
  expect([press(button), press(button), press(button)]).toEqual([true, true, true]);
});
