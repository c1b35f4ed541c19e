/** The number of images that may fail before the whole app switches to the fallback host. */
export const ALLOWED_ERROR_COUNT = 5;
