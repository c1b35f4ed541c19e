import {Config} from '@lmco/core-config';

/** Answers status 204 to whoever reaches the internet, and not to whoever sits behind a sign-in page. */
export const GOOGLE_URL = Config.CONNECTIVITY_CHECK_URL;

/** How long to wait before the next question while all is well, and after the first that was missed. */
export const LONG_POOL = 15_000;
export const SHORT_POOL = 1_000;
export const REQUEST_TIMEOUT = 1_000;

export const isReached = (response: {readonly status: number}): boolean => response.status === 204;
