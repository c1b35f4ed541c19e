import {createReaction, createSignal, disposeReaction, untrack} from '@lmco/core-runtime';
import {type RefObject, useEffect, useLayoutEffect, useRef, useState} from 'react';
import type {NativeScrollEvent, NativeSyntheticEvent, ScrollView} from 'react-native';
import {NumberAnimation} from './number-animation.web';
import {isMotionReduced} from './reduced-motion';
import type {SharedValue} from './shared-value.types';

class AnimatedValue<T> implements SharedValue<T> {
  private readonly cell;
  /** Stops the running animation. */
  stopAnimation?: () => void;

  constructor(value: T) {
    this.cell = createSignal(value);
  }

  get value() {
    return this.cell.get();
  }

  set value(next: T) {
    this.stopAnimation?.();
    if (next instanceof NumberAnimation) this.run(next);
    else this.cell.set(next);
  }

  get() {
    return this.value;
  }

  set(next: T | ((value: T) => T)) {
    this.value = next instanceof Function ? next(untrack(this.cell)) : next;
  }

  private run({target, getValueAt, onEnd}: NumberAnimation) {
    const from = Number(untrack(this.cell));
    const start = performance.now();
    const end = (hasFinished: boolean) => {
      cancelAnimationFrame(frame);
      this.stopAnimation = undefined;
      onEnd?.(hasFinished);
    };
    const step = (now: number) => {
      const place = isMotionReduced() ? undefined : getValueAt(from, Math.max(0, now - start));
      this.cell.set((place ?? target) as T);
      if (place === undefined) end(true);
      else frame = requestAnimationFrame(step);
    };
    let frame = requestAnimationFrame(step);
    this.stopAnimation = () => end(false);
  }
}

export const makeMutable = <T>(value: T): SharedValue<T> => new AnimatedValue(value);

export const useSharedValue = <T>(first: T): SharedValue<T> => {
  const [value] = useState(() => new AnimatedValue(first));
  useEffect(() => () => value.stopAnimation?.(), [value]);
  return value;
};

/**
 * Runs the function now and whenever a shared value that it reads changes. Returns the function that stops
 * this.
 */
export const watchSharedValues = (work: () => void) => {
  const reaction = createReaction(work);
  return () => disposeReaction(reaction);
};

// The functions are new on each render, so the subscriptions are renewed after each render.

export const useDerivedValue = <T>(compute: () => T): SharedValue<T> => {
  const [value] = useState(() => new AnimatedValue(untrack(compute)));
  useLayoutEffect(() =>
    watchSharedValues(() => {
      value.value = compute();
    }),
  );
  return value;
};

export const useAnimatedReaction = <T>(
  prepare: () => T,
  react: (result: T, previous: T | null) => void,
  _dependencies?: readonly unknown[],
) => {
  const last = useRef<{result: T}>(undefined);
  useLayoutEffect(() =>
    watchSharedValues(() => {
      const result = prepare();
      const before = last.current;
      if (before && Object.is(before.result, result)) return;
      last.current = {result};
      untrack(() => react(result, before ? before.result : null));
    }),
  );
};

/** In a browser, everything runs on the same thread, so the function is called at once. */
export const scheduleOnRN = <Args extends unknown[]>(work: (...args: Args) => unknown, ...args: Args) => {
  work(...args);
};

export const useAnimatedScrollHandler = (handle: (event: NativeScrollEvent) => void) => {
  const latest = useRef(handle);
  latest.current = handle;
  const [handler] = useState(() => ({nativeEvent}: NativeSyntheticEvent<NativeScrollEvent>) => {
    latest.current(nativeEvent);
  });
  return handler;
};

export const useAnimatedRef = <T>() => useRef<T>(null);

export const scrollTo = (
  list: RefObject<Pick<ScrollView, 'scrollTo'> | null>,
  x: number,
  y: number,
  animated: boolean,
) => list.current?.scrollTo({x, y, animated});
