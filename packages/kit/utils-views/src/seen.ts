import {useEffect, useState} from 'react';

/** In milliseconds. After this time, most of a new screen has slid in. */
export const SLIDE_IN_MS = 100;

/**
 * Turns true after the content shown by `isShown` has been painted, plus `afterMs`. Use it to render content
 * below the visible part later, so that a new screen is painted before it slides in.
 */
export const useIsPainted = (isShown: boolean, afterMs = 0): boolean => {
  const [isSeen, setSeen] = useState(false);
  useEffect(() => {
    if (!isShown) return;
    let timer: ReturnType<typeof setTimeout> | undefined;
    // The browser paints the frame between this callback and the next task.
    const frame = requestAnimationFrame(() => {
      timer = setTimeout(() => setSeen(true), afterMs);
    });
    return () => {
      cancelAnimationFrame(frame);
      clearTimeout(timer);
    };
  }, [isShown, afterMs]);
  return isSeen;
};

/** In milliseconds. How much longer `useIsTakingLong` waits for a busy phone. */
const MAX_IDLE_WAIT_MS = 250;

/**
 * Whether loading takes longer than `patienceMs`, counted from mounting or from `isWaiting`. Most responses
 * arrive sooner, and a skeleton shown for a moment would only flicker and delay them. A busy phone first
 * processes the responses that have already arrived.
 */
export const useIsTakingLong = (patienceMs = 100, isWaiting = true): boolean => {
  const [isLate, setLate] = useState(false);
  useEffect(() => {
    if (!isWaiting) return undefined;
    let rest: number | undefined;
    const timer = setTimeout(() => {
      if (typeof requestIdleCallback === 'function')
        rest = requestIdleCallback(() => setLate(true), {timeout: MAX_IDLE_WAIT_MS});
      else setLate(true);
    }, patienceMs);
    return () => {
      clearTimeout(timer);
      if (rest !== undefined) cancelIdleCallback(rest);
      setLate(false);
    };
  }, [patienceMs, isWaiting]);
  return isWaiting && isLate;
};
