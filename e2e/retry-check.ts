import {setTimeout as sleep} from 'node:timers/promises';

const TIMEOUT_MS = 30_000;
const INTERVAL_MS = 50;

/** Repeats the check until it throws no error, because the app may need a moment, and a busy machine longer. */
export const retryCheck = async (check: () => void | Promise<void>) => {
  // Counts only the pauses, so that a slow check doesn't cause a timeout.
  for (let waited = 0; waited < TIMEOUT_MS; waited += INTERVAL_MS) {
    try {
      return await check();
    } catch {
      await sleep(INTERVAL_MS);
    }
  }
  await check();
};
