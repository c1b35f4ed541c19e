import {act, type ReactNode} from 'react';
import {createRoot} from 'react-dom/client';
import {afterEach, beforeEach, expect, it, vi} from 'vitest';
import {Animated, useAnimatedStyle} from './components';
import {withSpring, withTiming} from './courses';
import {makeMutable, useAnimatedReaction, useDerivedValue} from './hooks';
import {interpolate} from './interpolate';
import type {SharedValue} from './shared-value.types';

vi.stubGlobal('IS_REACT_ACT_ENVIRONMENT', true);

beforeEach(() => {
  vi.useFakeTimers();
});
afterEach(() => {
  vi.useRealTimers();
});

const setUp = () => {
  const page = document.createElement('div');
  const root = createRoot(page);
  return {
    draw: (view: ReactNode) => act(() => root.render(view)),
    look: () => {
      const {opacity, transform} = (page.firstElementChild as HTMLElement).style;
      return `${opacity} ${transform}`;
    },
  };
};

interface HeaderProps {
  height: number;
  scroll: SharedValue<number>;
  onDraw: () => void;
  onCross: (isGone: boolean, wasGone: boolean | null) => void;
}

const Header = ({height, scroll, onDraw, onCross}: HeaderProps) => {
  onDraw();
  const progress = useDerivedValue(() => Math.min(scroll.value / height, 1));
  useAnimatedReaction(() => progress.value === 1, onCross);
  const style = useAnimatedStyle(() => ({
    opacity: 1 - progress.value,
    transform: [{translateY: -scroll.value}, {scale: 1}],
  }));
  return <Animated.View style={[{height}, style]} />;
};

it('updates the style of a component without re-rendering it', async () => {
  const {draw, look} = setUp();
  const props = {scroll: makeMutable(0), onDraw: vi.fn(), onCross: vi.fn()};
  await draw(<Header {...props} height={100} />);
  expect(look()).toBe('1 translateY(0px) scale(1)');
  props.scroll.value = 50;
  expect(look()).toBe('0.5 translateY(-50px) scale(1)');
  expect(props.onDraw).toHaveBeenCalledOnce();
  await draw(<Header {...props} height={200} />);
  expect(look()).toBe('0.75 translateY(-50px) scale(1)');
  props.scroll.set(offset => offset + 150);
  expect(look()).toBe('0 translateY(-200px) scale(1)');
  expect(props.onCross.mock.calls).toEqual([
    [false, null],
    [true, false],
  ]);
});

it.each([
  [
    'a timing',
    (target: number, onEnd: (isArrived?: boolean) => void) => withTiming(target, {duration: 200}, onEnd),
  ],
  [
    'a spring',
    (target: number, onEnd: (isArrived?: boolean) => void) => withSpring(target, {damping: 1000}, onEnd),
  ],
])('finishes %s, unless another animation replaces it', (_, course) => {
  const place = makeMutable(0);
  const onEnd = vi.fn();
  place.value = course(100, onEnd);
  vi.advanceTimersByTime(100);
  expect(place.value).toBeGreaterThan(20);
  expect(place.value).toBeLessThan(80);
  place.value = course(0, onEnd);
  vi.advanceTimersByTime(2000);
  expect(place.value).toBe(0);
  expect(onEnd.mock.calls).toEqual([[false], [true]]);
});

it.each([
  [0.5, undefined, 5],
  [1.5, undefined, 20],
  [-1, undefined, -10],
  [-1, 'clamp', 0],
  [9, 'clamp', 30],
] as const)('interpolates %d (%s)', (value, past, place) => {
  expect(interpolate(value, [0, 1, 2], [0, 10, 30], past)).toBe(place);
});
