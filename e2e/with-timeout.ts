import {setTimeout as sleep} from 'node:timers/promises';

const CHECK_INTERVAL_MS = 100;

/**
 * Fails if the journey takes longer, so that a journey that waits for something forever doesn't block the
 * run.
 */
export const withTimeout = async (journey: Promise<void>, timeoutMs: number) => {
  let isOver = false;
  const waitForTimeout = async () => {
    // Counts only the pauses, because a busy machine needs longer for everything else.
    for (let waited = 0; waited < timeoutMs && !isOver; waited += CHECK_INTERVAL_MS)
      await sleep(CHECK_INTERVAL_MS);
    if (!isOver) throw new Error(`The journey took longer than ${timeoutMs / 1000} s`);
  };
  await Promise.race([journey, waitForTimeout()]).finally(() => {
    isOver = true;
  });
};
