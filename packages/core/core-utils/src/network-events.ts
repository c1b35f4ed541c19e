/** A small event channel about the network, so that code in different layers can communicate. */
const makeEventChannel = <Payload extends readonly unknown[]>() => {
  const listeners = new Set<{readonly notify: (...payload: Payload) => void}>();
  return {
    /** Subscribes. Returns the function that unsubscribes. */
    watch: (notify: (...payload: Payload) => void): (() => void) => {
      const listener = {notify};
      listeners.add(listener);
      return () => void listeners.delete(listener);
    },
    emit: (...payload: Payload): void => {
      for (const {notify} of [...listeners]) notify(...payload);
    },
  };
};

/** For this time after the connection is back, requests sent before may still fail. */
const RECENT_RECONNECTION_MS = 5000;
const RETRY_DELAY_MS = 2000;

const reconnection = makeEventChannel();
let reconnectedAt = Number.NEGATIVE_INFINITY;

/** Reports that the internet connection is back. */
export const notifyReconnected = (): void => {
  reconnectedAt = performance.now();
  reconnection.emit();
};
export const watchReconnection = reconnection.watch;

/**
 * For something that failed, possibly because there was no internet. Calls `retry` each time the connection is
 * back, and after 2 seconds if it has just come back. Returns the function that cancels it.
 */
export const retryOnReconnection = (retry: () => void): (() => void) => {
  const hasJustReconnected = performance.now() - reconnectedAt < RECENT_RECONNECTION_MS;
  const timer = hasJustReconnected ? setTimeout(retry, RETRY_DELAY_MS) : undefined;
  const unwatch = reconnection.watch(() => {
    clearTimeout(timer);
    retry();
  });
  return () => {
    clearTimeout(timer);
    unwatch();
  };
};

/** Like `retryOnReconnection`, but calls `act` only once. */
export const runWhenReconnected = (act: () => void): (() => void) => {
  const stop = retryOnReconnection(() => {
    stop();
    act();
  });
  return stop;
};

/** Reports that a request has ended, and whether there was a response. */
export const {watch: watchRequests, emit: notifyRequestEnded} = makeEventChannel<[isAnswered: boolean]>();

let pendingRequestCount = 0;
const allRequestsEnded = makeEventChannel();

/**
 * Marks a request of a screen as pending. Screens don't show a skeleton at once while a response is expected.
 */
export const trackPendingRequest = async <Answer>(answer: Promise<Answer>): Promise<Answer> => {
  pendingRequestCount += 1;
  try {
    return await answer;
  } finally {
    pendingRequestCount -= 1;
    if (pendingRequestCount === 0) allRequestsEnded.emit();
  }
};
export const hasPendingRequests = (): boolean => pendingRequestCount > 0;
/** Subscribes to the moment when no screen waits for a response any more. */
export const watchAllRequestsEnded = allRequestsEnded.watch;
