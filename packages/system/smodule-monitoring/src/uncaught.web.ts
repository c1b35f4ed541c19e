import type {WatchUncaught} from './uncaught.types';

/** The browser prints these errors itself. */
export const watchUncaught: WatchUncaught = onError => {
  window.addEventListener('error', ({error, message}) => void onError(error ?? message));
  window.addEventListener('unhandledrejection', ({reason}) => void onError(reason));
};
