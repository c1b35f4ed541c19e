/**
 * Calls `onError` for every uncaught error. The app may be about to end, so it waits for the promise, but not
 * for long.
 */
export type WatchUncaught = (onError: (error: unknown) => Promise<void>) => void;
