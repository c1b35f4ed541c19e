/** Entries in one request to the older cart. */
export const BATCH_SIZE = 15;
/** Maximum number of combos in one order. */
export const MAX_COMBOS = 5;
