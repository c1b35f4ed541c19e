import {isToday} from '@lmco/core-utils';
import {useEffect} from 'react';
import {useAutoUpdatedRef} from './small-hooks';

const MINUTE_MS = 60_000;

/**
 * For pages that say "завтра" and renew themselves when the customer comes back: who stays up past midnight doesn't.
 */
export const useMidnight = (renew: () => void): void => {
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
