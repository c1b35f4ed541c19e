/**
 * Calls back with every error that nobody caught. The app may be about to end: it waits for the promise, though not
 * for long.
 */
export type WatchUncaught = (onError: (error: unknown) => Promise<void>) => void;
