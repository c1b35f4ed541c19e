import {useAppState} from '@lmco/utils-views/views';
import {useEffect, useMemo, useRef, useState} from 'react';
import {INIT_TIMER_COUNT, MS_IN_SECOND, SECONDS_IN_MINUTE, TIME_DIGITS} from '../constants';

/** Counts the seconds since its first start. After a pause, it catches up with the elapsed time. */
export const useCount = () => {
  const [count, setCount] = useState(INIT_TIMER_COUNT);
  const startedAt = useRef<number>(undefined);
  const ticking = useRef<ReturnType<typeof setInterval>>(undefined);
  const {startCount, stopCount} = useMemo(
    () => ({
      startCount: () => {
        if (ticking.current !== undefined) return;
        startedAt.current ??= Date.now();
        setCount(Math.floor((Date.now() - startedAt.current) / MS_IN_SECOND));
        ticking.current = setInterval(() => setCount(seconds => seconds + 1), MS_IN_SECOND);
      },
      stopCount: () => {
        clearInterval(ticking.current);
        ticking.current = undefined;
      },
    }),
    [],
  );
  useEffect(() => stopCount, [stopCount]);
  return {count, startCount, stopCount};
};

const pad = (value: number): string => String(value).padStart(TIME_DIGITS, '0');

/** "01:15" */
export const formatTime = (seconds: number): string =>
  seconds <= 0
    ? '00:00'
    : `${pad(Math.floor(seconds / SECONDS_IN_MINUTE))}:${pad(seconds % SECONDS_IN_MINUTE)}`;

/** Returns the elapsed time as text. It pauses while it is inactive or the app is in the background. */
export const useTimer = (isActive: boolean): string => {
  const {count, startCount, stopCount} = useCount();
  const appState = useAppState();
  useEffect(() => {
    if (isActive && appState === 'active') startCount();
    return stopCount;
  }, [isActive, appState, startCount, stopCount]);
  return formatTime(count);
};
