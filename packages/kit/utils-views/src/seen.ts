import {useEffect, useState} from 'react';

/** By then most of a page has slid in. */
export const COMING_MS = 100;

/**
 * Whether the customer has something before them since `isShown`. What lies below the screen is drawn after that, or
 * `afterMs` later: a page that slides in is painted first while it is still out of sight.
 */
export const useIsSeen = (isShown: boolean, afterMs = 0): boolean => {
  const [isSeen, setSeen] = useState(false);
  useEffect(() => {
    if (!isShown) return;
    let timer: ReturnType<typeof setTimeout> | undefined;
    // The frame is painted between this call and the next task.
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

/** So long a busy phone may take beyond that. */
const REST_MS = 250;

/**
 * Whether the customer has waited for `patienceMs` since the component came, or since `isWaiting`. Answers mostly come
 * sooner: outlines for a moment would only flicker, and hold them up. A busy phone reads first what it has by then.
 */
export const useIsLate = (patienceMs = 100, isWaiting = true): boolean => {
  const [isLate, setLate] = useState(false);
  useEffect(() => {
    if (!isWaiting) return undefined;
    let rest: number | undefined;
    const timer = setTimeout(() => {
      if (typeof requestIdleCallback === 'function')
        rest = requestIdleCallback(() => setLate(true), {timeout: REST_MS});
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
