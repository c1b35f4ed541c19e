import type {CrashNatively} from './native-crash.types';

/** A browser has no native code to crash in; an error that nobody catches is the worst that can happen to a page. */
export const crashNatively: CrashNatively = () => {
  setTimeout(() => {
    throw new Error('Crash for testing');
  }, 0);
};
