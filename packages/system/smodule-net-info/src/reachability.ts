import {getAppState, watchAppState} from '@lmco/core-device';
import {watchRequests} from '@lmco/core-utils';
import {connection} from './connection';
import {GOOGLE_URL, isReached, LONG_POOL, REQUEST_TIMEOUT, SHORT_POOL} from './constants';

/** An answer that comes late tells of a slow network, not of none: on a train it takes 8 seconds. */
const PATIENCE_MS = 9_000;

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

/** An app that nobody sees needs no news; it asks when it is shown again. */
const isSeen = () => getAppState() !== 'background';

/** While a service is down, all its customers ask. */
const pauseAfter = (missed: number): number => Math.min(SHORT_POOL * 2 ** (missed - 1), LONG_POOL);

/** `hasStumbled`: there was no break that one has to speak of, but a request got lost in it. */
type OnFinding = (isInternetReachable: boolean, hasStumbled: boolean) => void;

/** Calls back with the first finding and with every later one; the result ends that. */
export const watchReachability = (onFinding: OnFinding): (() => void) => {
  let timer: ReturnType<typeof setTimeout> | undefined;
  /** Questions in a row that nobody answered. */
  let missed = 0;
  let round = 0;
  let isAsking = false;
  let isRequestLost = false;
  /** How the last request has ended while this asked: on a slow network the question waits behind all others. */
  let isOtherAnswered = false;

  const ask = async () => {
    clearTimeout(timer);
    const own = ++round;
    isAsking = true;
    isOtherAnswered = false;
    const isReachable =
      connection.isConnected() &&
      ((await probe(missed > 0 ? PATIENCE_MS : REQUEST_TIMEOUT)) || isOtherAnswered);
    if (own !== round) return;
    isAsking = false;
    // One lost question says little: the next one gets more time, and then it counts.
    if (isReachable || missed > 0 || !connection.isConnected())
      onFinding(isReachable, isReachable && missed > 0 && isRequestLost);
    if (isReachable) isRequestLost = false;
    missed = isReachable ? 0 : missed + 1;
    if (isSeen()) timer = setTimeout(ask, isReachable ? LONG_POOL : pauseAfter(missed));
  };
  /** The network may be another one: what was missed before says little of it. */
  const askAnew = () => {
    missed = Math.min(missed, 1);
    ask();
  };

  const endings = [
    connection.watch(askAnew),
    watchAppState(() => (isSeen() ? askAnew() : clearTimeout(timer))),
    // A request that tells otherwise than the last finding knows it sooner than the next question would.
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
