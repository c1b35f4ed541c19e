import {noop} from '@lmco/core-utils';

let last: Promise<void> = Promise.resolve();

/** Writes run one after another: a slow one must not bring a token back after the logout. */
export const writeInTurn = (write: () => Promise<void>): Promise<void> => {
  last = last.catch(noop).then(write);
  return last;
};

/** Ends, or fails, with the write that was asked for last. */
export const whenWritten = (): Promise<void> => last;
