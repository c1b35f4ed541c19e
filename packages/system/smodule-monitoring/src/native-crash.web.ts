import type {CrashNatively} from './native-crash.types';

/**
 * A browser has no native code that could crash. An uncaught error is the worst that can happen to a page.
 */
export const crashNatively: CrashNatively = () => {
  setTimeout(() => {
    throw new Error('Crash for testing');
  }, 0);
};
