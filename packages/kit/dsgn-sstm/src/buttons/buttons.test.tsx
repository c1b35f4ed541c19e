/*
 * Checks button colours, press handling, the heart's animation callback and rouble formatting. The
 * component tests draw into a real DOM page and click buttons by their index. Timers are fake, so
 * an animation that waits on them ends only when a test runs them.
 */
import {act, type ReactNode} from 'react';
import {createRoot} from 'react-dom/client';
import {afterEach, beforeEach, expect, it, vi} from 'vitest';
import {ButtonDefault} from './button-default';
import {computeBackgroundColor} from './colors';
import {Counter} from './counter';
import {HeartButton} from './heart-button';
import {formatRoubles} from './price';

// React expects this flag wherever `act` is used and warns without it.
vi.stubGlobal('IS_REACT_ACT_ENVIRONMENT', true);

beforeEach(() => {
  vi.useFakeTimers();
});
afterEach(() => {
  vi.useRealTimers();
});

/**
 * Replaces the previous test's page, so button indexes start from 0 again. `press` does nothing if
 * there is no button at that index.
 */
const setUp = () => {
  const page = document.createElement('div');
  document.body.replaceChildren(page);
  const root = createRoot(page);
  return {
    draw: (view: ReactNode) => act(() => root.render(view)),
    press: (index = 0) => act(() => page.querySelectorAll('button')[index]?.click()),
  };
};

// The first row shows that loading wins over disabled, and the second that disabled wins over
// pressed. The suffix `7A` is the alpha: 122 of 255, about 0.48.
it.each([
  [{isPressed: false, isDisabled: true, isLoading: true}, 'pressed'],
  [{isPressed: true, isDisabled: true, isLoading: false}, '#4BE3407A'],
  [{isPressed: true, isDisabled: false, isLoading: false}, 'pressed'],
  [{isPressed: false, isDisabled: false, isLoading: false}, '#4BE340'],
])('computes the background of a button that is %j', ({isPressed, isDisabled, isLoading}, color) => {
  expect(computeBackgroundColor('#4BE340', 'pressed', isPressed, isDisabled, isLoading)).toBe(color);
});

it('ignores a second press while the first one is being handled', async () => {
  const {draw, press} = setUp();
  const order = vi.fn();
  await draw(<ButtonDefault title="Заказать" onPress={order} />);
  await press();
  await draw(<ButtonDefault title="Заказать" onPress={order} isLoading />);
  await press();
  await draw(<ButtonDefault title="Заказать" onPress={order} isDisabled />);
  await press();
  // One call with an empty argument list: the later presses were ignored, and the press event
  // wasn't passed on.
  expect(order.mock.calls).toEqual([[]]);
});

it('disables the plus button at the maximum quantity, even if only the limit has changed', async () => {
  const {draw, press} = setUp();
  const handlers = {onPlusPress: vi.fn(), onMinusPress: vi.fn()};
  await draw(<Counter quantityLabel="5 шт" {...handlers} />);
  // The label and handlers stay identical, so a memo comparison that left out `isAtMaximum` would
  // fail here. Index 0 is minus and index 1 is plus.
  await draw(<Counter quantityLabel="5 шт" {...handlers} isAtMaximum />);
  await press(0);
  await press(1);
  expect(handlers.onMinusPress).toHaveBeenCalledOnce();
  expect(handlers.onPlusPress).not.toHaveBeenCalled();
});

it('reports the end of the heart animation once, and not after the first render', async () => {
  const {draw} = setUp();
  const onEnded = vi.fn();
  // Passes a new callback on each draw, so a changed callback alone must not cause another report.
  const drawHeart = (isLiked: boolean) =>
    draw(<HeartButton isLiked={isLiked} disabled onAnimationEndedCb={() => onEnded()} />);
  await drawHeart(true);
  vi.runAllTimers();
  expect(onEnded).not.toHaveBeenCalled();
  await drawHeart(false);
  vi.runAllTimers();
  await drawHeart(false);
  vi.runAllTimers();
  expect(onEnded).toHaveBeenCalledOnce();
});

it('animates after a press, but not when a list reuses the heart for another product', async () => {
  const {draw, press} = setUp();
  const onEnded = vi.fn();
  const drawHeart = (isLiked: boolean) =>
    draw(<HeartButton isLiked={isLiked} onAnimationEndedCb={() => onEnded()} />);
  await drawHeart(false);
  await press();
  await drawHeart(true);
  vi.runAllTimers();
  expect(onEnded).toHaveBeenCalledOnce();
  // The value changes twice more without a press, as in a reused list row, so the count must stay
  // at one.
  await drawHeart(false);
  await drawHeart(true);
  vi.runAllTimers();
  expect(onEnded).toHaveBeenCalledOnce();
});

// Whole amounts drop the kopecks, the floating-point sum 0.30000000000000004 is rounded to 0,30,
// and 99.9 without kopecks rounds up to 100.
it.each([
  [1234.5, true, '1 234,50 ₽'],
  [1234, true, '1 234 ₽'],
  [0.1 + 0.2, true, '0,30 ₽'],
  [99.9, false, '100 ₽'],
])('formats %d (kopecks: %s) as %s', (value, hasKopecks, text) => {
  // The rows are typed with ordinary spaces, but the formatter returns non-breaking ones.
  expect(formatRoubles(value, hasKopecks)).toBe(text.replaceAll(' ', '\u00a0'));
});
