import {setTimeout as sleep} from 'node:timers/promises';

const STEP_MS = 50;

/**
 * Gives the app this much time, for example until it accepts a press. Unlike a single timer, it is long enough even if the
 * machine stands still meanwhile, because the app's timers then start late.
 */
export const pause = async (ms: number) => {
  for (let waited = 0; waited < ms; waited += STEP_MS) await sleep(STEP_MS);
};
