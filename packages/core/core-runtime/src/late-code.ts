import {keepTrying} from '@lmco/core-utils';

/** What browsers, and the build's own loading, say when the network was away. Code that is broken says something else. */
const NO_NETWORK = /fetch|network|load failed|did not come/i;

const isNetworkMissing = (error: unknown): boolean =>
  error instanceof TypeError && NO_NETWORK.test(error.message);

/** Brings code that comes late, as soon as the network allows: whoever waits for it has no other way to go on. */
export const bringCode = <T>(load: () => Promise<T>): Promise<T> =>
  keepTrying(load, undefined, isNetworkMissing);
