import {getAppState, watchAppState} from '@lmco/core-device';
import {watchRequests} from '@lmco/core-utils';
import {connection} from './connection';
import {GOOGLE_URL, isReached, LONG_POOL, REQUEST_TIMEOUT, SHORT_POOL} from './constants';

/** A late response means a slow network, not a missing one. On a train, it can take 8 seconds. */
const SLOW_NETWORK_TIMEOUT_MS = 9_000;

const probe = async (timeout: number): Promise<boolean> => {
  const controller = new AbortController();
  const timer = setTimeout(() => controller.abort(), timeout);
  try {
    return isReached(await fetch(GOOGLE_URL, {cache: 'no-store', signal: controller.signal}));
  } catch {
    return false;
  } finally {
    clearTimeout(timer);
  }
};

/** An app in the background doesn't check the network. It does so when it is opened again. */
const isSeen = () => getAppState() !== 'background';

/**
 * Returns the pause before the next check. It grows, because all customers send checks while a server is
 * down.
 */
const pauseAfter = (missed: number): number => Math.min(SHORT_POOL * 2 ** (missed - 1), LONG_POOL);

/** `hasStumbled`: the interruption was too short to be reported, but a request was lost in it. */
type OnFinding = (isInternetReachable: boolean, hasStumbled: boolean) => void;

/** Calls `onFinding` with the first result and with every later one. Returns the function that stops this. */
export const watchReachability = (onFinding: OnFinding): (() => void) => {
  let timer: ReturnType<typeof setTimeout> | undefined;
  /** Number of failed checks in a row. */
  let missed = 0;
  let round = 0;
  let isAsking = false;
  let isRequestLost = false;
  /**
   * Whether the last other request during this check was answered. On a slow network, the check has to wait
   * behind all others.
   */
  let isOtherAnswered = false;

  const ask = async () => {
    clearTimeout(timer);
    const own = ++round;
    isAsking = true;
    isOtherAnswered = false;
    const isReachable =
      connection.isConnected() &&
      ((await probe(missed > 0 ? SLOW_NETWORK_TIMEOUT_MS : REQUEST_TIMEOUT)) || isOtherAnswered);
    if (own !== round) return;
    isAsking = false;
    // One failed check says little. The next one gets more time, and its result counts.
    if (isReachable || missed > 0 || !connection.isConnected())
      onFinding(isReachable, isReachable && missed > 0 && isRequestLost);
    if (isReachable) isRequestLost = false;
    missed = isReachable ? 0 : missed + 1;
    if (isSeen()) timer = setTimeout(ask, isReachable ? LONG_POOL : pauseAfter(missed));
  };
  /** The network may have changed, so earlier failures say little about it. */
  const askAnew = () => {
    missed = Math.min(missed, 1);
    ask();
  };

  const endings = [
    connection.watch(askAnew),
    watchAppState(() => (isSeen() ? askAnew() : clearTimeout(timer))),
    // If the result of a request contradicts the last check, the state has changed. The next regular check
    // would notice that later.
    watchRequests(isAnswered => {
      isRequestLost ||= !isAnswered;
      isOtherAnswered = isAnswered;
      if (!isAsking && isAnswered !== (missed === 0)) askAnew();
    }),
    () => clearTimeout(timer),
  ];
  ask();
  return () => {
    round++;
    for (const end of endings) end();
  };
};
