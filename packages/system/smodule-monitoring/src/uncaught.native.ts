import {delay} from '@lmco/core-utils';
import type {WatchUncaught} from './uncaught.types';

type HermesInternal = {
  readonly enablePromiseRejectionTracker?: (options: {
    readonly allRejections: boolean;
    readonly onUnhandled: (id: number, reason: unknown) => void;
  }) => void;
};

const MAX_WAIT_MS = 1000;

export const watchUncaught: WatchUncaught = onError => {
  const handleAsBefore = ErrorUtils.getGlobalHandler();
  ErrorUtils.setGlobalHandler((error: unknown, isFatal?: boolean) => {
    // The system's handler closes the app, so it runs last.
    void Promise.race([onError(error), delay(MAX_WAIT_MS)]).then(() => handleAsBefore(error, isFatal));
  });
  // In development, the platform shows unhandled rejections itself.
  if (__DEV__) return;
  const hermes = (globalThis as {HermesInternal?: HermesInternal}).HermesInternal;
  hermes?.enablePromiseRejectionTracker?.({
    allRejections: true,
    onUnhandled: (_id, reason) => void onError(reason),
  });
};
