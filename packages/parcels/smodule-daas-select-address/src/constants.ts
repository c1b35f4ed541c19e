/** Polling interval of an open claim page. */
export const CLAIM_RELOAD_INTERVAL_MS = 30_000;
/** How long a loaded claim can be repeated from the cache, without a new request. */
export const CACHE_REPEAT_CLAIM_TTL_MS = 300_000;
export const MS_IN_SEC = 1000;
export const POSTORDERING_TOP_PADDING = 64;
export const BOTTOM_SHEET_HANDLE_HEIGHT = 4;
