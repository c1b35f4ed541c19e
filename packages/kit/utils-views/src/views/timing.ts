import {IS_ANDROID} from '@lmco/core-device';
import {clamp, debounce, whenIdle} from '@lmco/core-utils';
import {runAfterInteractionsWithTimeout} from '@lmco/effects-animation';
import {useCallback, useEffect, useMemo, useRef, useState} from 'react';
import {useAppState, useAutoUpdatedRef} from './small-hooks';

/** A state that changes only when `delayMs` have passed without another call. */
export const useDebouncedState = <T>(initial: T, delayMs = 250): readonly [T, (value: T) => void] => {
  const [value, setValue] = useState(initial);
  const setLater = useMemo(() => debounce((next: T) => setValue(() => next), delayMs), [delayMs]);
  useEffect(() => setLater.cancel, [setLater]);
  return [value, setLater];
};

/**
 * On Android, switches from `initial` to `target` after running animations. On other platforms the value
 * stays `initial`.
 */
export const useDelayedState = <T>(initial: T, target: T): T => {
  const [value, setValue] = useState(initial);
  useEffect(() => {
    if (!IS_ANDROID) return undefined;
    return runAfterInteractionsWithTimeout(() => setValue(() => target)).cancel;
  }, [target]);
  return value;
};

/** Turns true when the phone is idle for the first time after mounting. */
export const useIdle = (): boolean => {
  const [isIdle, setIdle] = useState(false);
  useEffect(() => {
    let isGone = false;
    void whenIdle().then(() => isGone || setIdle(true));
    return () => {
      isGone = true;
    };
  }, []);
  return isIdle;
};

/** Returns whether a call is pending, and the function that makes the call. */
export const useWaiting = <Args extends unknown[], T>(
  fn: (...args: Args) => Promise<T>,
): readonly [boolean, (...args: Args) => Promise<T>] => {
  const [pending, setPending] = useState(0);
  const latest = useAutoUpdatedRef(fn);
  const run = useCallback(
    async (...args: Args) => {
      setPending(count => count + 1);
      try {
        return await latest.current(...args);
      } finally {
        setPending(count => count - 1);
      }
    },
    [latest],
  );
  return [pending > 0, run];
};

const SECOND_MS = 1000;

/** Counts whole seconds down to 0. `startTimer` starts with the seconds of the latest render. */
export const useTimer = (seconds: number) => {
  const latest = useAutoUpdatedRef(seconds);
  const [count, setCount] = useState(seconds);
  const [isTimerRunning, setIsTimerRunning] = useState(true);
  const ticking = useRef<ReturnType<typeof setInterval>>(undefined);

  const {startTimer, stopTimer} = useMemo(() => {
    const stop = () => {
      clearInterval(ticking.current);
      ticking.current = undefined;
      setIsTimerRunning(false);
    };
    const start = () => {
      if (ticking.current !== undefined) return;
      let left = latest.current;
      setCount(left);
      setIsTimerRunning(left > 0);
      if (left <= 0) return;
      ticking.current = setInterval(() => {
        left = Math.max(0, left - 1);
        setCount(left);
        if (left === 0) stop();
      }, SECOND_MS);
    };
    return {startTimer: start, stopTimer: stop};
  }, [latest]);

  useEffect(() => stopTimer, [stopTimer]);
  return {count, startTimer, stopTimer, isTimerRunning};
};

/**
 * The remaining seconds of a countdown that began at `startTimeInMillis`. It continues while the app is in
 * the background.
 */
export const useTimoutTimer = (startTimeInMillis: number, timeout: number): number => {
  const left = Math.trunc(clamp(timeout - (Date.now() - startTimeInMillis) / SECOND_MS, 0, timeout));
  const {count, startTimer, stopTimer} = useTimer(left);
  const appState = useAppState();
  // biome-ignore lint/correctness/useExhaustiveDependencies: a new code begins a new countdown
  useEffect(() => {
    stopTimer();
    if (appState === 'active') startTimer();
  }, [appState, startTimeInMillis, timeout, startTimer, stopTimer]);
  return count;
};
