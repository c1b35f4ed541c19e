import {Config} from '@lmco/core-config';

/**
 * Responds with status 204 if the internet can be reached. The sign-in page of a Wi-Fi network responds with
 * another status.
 */
export const GOOGLE_URL = Config.CONNECTIVITY_CHECK_URL;

/** Milliseconds until the next check while all is well, and after the first failed one. */
export const LONG_POOL = 15_000;
export const SHORT_POOL = 1_000;
export const REQUEST_TIMEOUT = 1_000;

export const isReached = (response: {readonly status: number}): boolean => response.status === 204;
