import {delay, noop} from '@lmco/core-utils';

let last: Promise<void> = Promise.resolve();

/**
 * Runs writes one after another, because a slow one must not restore a token after the customer has signed
 * out.
 */
export const queueTokenWrite = (write: () => Promise<void>): Promise<void> => {
  last = last.catch(noop).then(write);
  return last;
};

/** Resolves or rejects with the last requested write. */
export const waitForTokenWrites = (): Promise<void> => last;

const MAX_STORING_MS = 3000;

/**
 * Resolves when a sign-in can continue. If the storage never responds, the customer doesn't have to wait, but
 * the session ends with the page.
 */
export const waitForTokenWritesBriefly = (): Promise<void> =>
  Promise.race([waitForTokenWrites().catch(noop), delay(MAX_STORING_MS)]);
