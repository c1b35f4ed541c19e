/** How often an open claim is asked about. */
export const CLAIM_RELOAD_INTERVAL_MS = 30_000;
/** So long the claim that was looked at serves for a repeat without being asked for again. */
export const CACHE_REPEAT_CLAIM_TTL_MS = 300_000;
export const MS_IN_SEC = 1000;
/** Points. */
export const POSTORDERING_TOP_PADDING = 64;
export const BOTTOM_SHEET_HANDLE_HEIGHT = 4;
