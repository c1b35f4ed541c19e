import {retryUntilSuccess} from '@lmco/core-utils';

/**
 * How the error messages of browsers and of our own code loading begin when the network is down. An error in
 * the code itself may contain the same words: "api.fetch is not a function".
 */
const NO_NETWORK = /^(failed to fetch|(the )?network|load failed|a part of the app did not come)/i;

const isNetworkMissing = (error: unknown): boolean =>
  error instanceof TypeError && NO_NETWORK.test(error.message);

/** Loads late code and retries until the network allows it, because the callers can't continue without it. */
export const loadCodeWithRetries = <T>(load: () => Promise<T>): Promise<T> =>
  retryUntilSuccess(load, undefined, isNetworkMissing);
