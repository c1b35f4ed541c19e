/** A small event channel about the network, so that code in different layers can communicate. */
const makeEventChannel = <News extends readonly unknown[]>() => {
  const listeners = new Set<{readonly hear: (...news: News) => void}>();
  return {
    /** Subscribes. Returns the function that unsubscribes. */
    watch: (hear: (...news: News) => void): (() => void) => {
      const listener = {hear};
      listeners.add(listener);
      return () => void listeners.delete(listener);
    },
    tell: (...news: News): void => {
      for (const {hear} of [...listeners]) hear(...news);
    },
  };
};

/** For this time after the connection is back, requests sent before may still fail. */
const LATE_MS = 5000;
const AGAIN_MS = 2000;

const reconnection = makeEventChannel();
let returnedAt = Number.NEGATIVE_INFINITY;

/** Reports that the internet connection is back. */
export const notifyReconnected = (): void => {
  returnedAt = performance.now();
  reconnection.tell();
};
export const watchReconnection = reconnection.watch;

/**
 * Retries something that failed, possibly because there was no internet: calls `act` once when the connection
 * is back, or after 2 seconds if it has just come back. Returns the function that cancels it.
 */
export const runWhenReconnected = (act: () => void): (() => void) => {
  const isLate = performance.now() - returnedAt < LATE_MS;
  const timer = isLate ? setTimeout(() => end(), AGAIN_MS) : undefined;
  const unwatch = reconnection.watch(() => end());
  const stop = () => {
    clearTimeout(timer);
    unwatch();
  };
  const end = () => {
    stop();
    act();
  };
  return stop;
};

/** Reports that a request has ended, and whether there was a response. */
export const {watch: watchRequests, tell: notifyRequestEnded} = makeEventChannel<[isAnswered: boolean]>();

let awaited = 0;
const calm = makeEventChannel();

/**
 * Marks a request of a screen as pending. Screens don't show a skeleton at once while a response is expected.
 */
export const trackPendingRequest = async <Answer>(answer: Promise<Answer>): Promise<Answer> => {
  awaited += 1;
  try {
    return await answer;
  } finally {
    awaited -= 1;
    if (awaited === 0) calm.tell();
  }
};
export const hasPendingRequests = (): boolean => awaited > 0;
/** Subscribes to the moment when no screen waits for a response any more. */
export const watchAllRequestsEnded = calm.watch;
