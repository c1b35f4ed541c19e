import {delay, noop} from '@lmco/core-utils';

let last: Promise<void> = Promise.resolve();

/** Writes run one after another: a slow one must not bring a token back after the logout. */
export const writeInTurn = (write: () => Promise<void>): Promise<void> => {
  last = last.catch(noop).then(write);
  return last;
};

/** Ends, or fails, with the write that was asked for last. */
export const whenWritten = (): Promise<void> => last;

const LONGEST_STORING_MS = 3000;

/** From then on a sign-in goes on. A store that never answers keeps nobody: there the session lasts as long as the page. */
export const whenSettled = (): Promise<void> =>
  Promise.race([whenWritten().catch(noop), delay(LONGEST_STORING_MS)]);
