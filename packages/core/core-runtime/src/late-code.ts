import {keepTrying} from '@lmco/core-utils';

/**
 * Error messages of browsers and of our own code loading when the network is down. Errors in the code itself
 * read differently.
 */
const NO_NETWORK = /fetch|network|load failed|did not come/i;

const isNetworkMissing = (error: unknown): boolean =>
  error instanceof TypeError && NO_NETWORK.test(error.message);

/** Loads late code and retries until the network allows it, because the callers can't continue without it. */
export const loadCodeWithRetries = <T>(load: () => Promise<T>): Promise<T> =>
  keepTrying(load, undefined, isNetworkMissing);
