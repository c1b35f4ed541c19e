export const DEFAULT_TIMEOUT_MS = 30_000;
/** Counted from when the request is sent. */
export const LOW_PRIORITY_TIMEOUT_MS = 5000;
