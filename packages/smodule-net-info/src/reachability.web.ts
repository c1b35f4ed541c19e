import {GOOGLE_URL, isReached, LONG_POOL, REQUEST_TIMEOUT, SHORT_POOL} from './constants';
import type {WatchReachability} from './reachability.types';

const probe = async (): Promise<boolean> => {
  try {
    return isReached(
      await fetch(GOOGLE_URL, {cache: 'no-store', signal: AbortSignal.timeout(REQUEST_TIMEOUT)}),
    );
  } catch {
    return false;
  }
};

/** On a slow network one question may take too long: only a second one in a row counts. */
const MISSES_ALLOWED = 1;

/** A page that nobody sees needs no news; it asks when it is shown again. */
const isSeen = () => document.visibilityState === 'visible';

export const watchReachability: WatchReachability = onChange => {
  let timer: ReturnType<typeof setTimeout> | undefined;
  let misses = 0;
  let round = 0;

  const ask = async () => {
    clearTimeout(timer);
    const own = ++round;
    const isReachable = navigator.onLine && (await probe());
    if (own !== round) return;
    misses = isReachable ? 0 : misses + 1;
    if (isReachable || !navigator.onLine || misses > MISSES_ALLOWED) onChange(isReachable);
    if (isSeen()) timer = setTimeout(ask, isReachable ? LONG_POOL : SHORT_POOL);
  };

  const stop = new AbortController();
  for (const event of ['online', 'offline']) window.addEventListener(event, ask, {signal: stop.signal});
  document.addEventListener('visibilitychange', () => (isSeen() ? ask() : clearTimeout(timer)), {
    signal: stop.signal,
  });
  ask();
  return () => {
    round++;
    clearTimeout(timer);
    stop.abort();
  };
};
