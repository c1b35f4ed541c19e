import {isToday} from '@lmco/core-utils';
import {useEffect} from 'react';
import {useAutoUpdatedRef} from './small-hooks';

const MINUTE_MS = 60_000;

/**
 * For screens that show "завтра" and already reload when the customer returns to the app. Calls `renew` at
 * midnight if the app stays open.
 */
export const useReloadAtMidnight = (renew: () => void): void => {
  const latest = useAutoUpdatedRef(renew);
  useEffect(() => {
    let seenAt = Date.now();
    const timer = setInterval(() => {
      if (isToday(seenAt)) return;
      seenAt = Date.now();
      latest.current();
    }, MINUTE_MS);
    return () => clearInterval(timer);
  }, [latest]);
};
