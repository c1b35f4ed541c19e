/** The bank's word may reach the service a moment after the customer has seen it: it is asked for as often as this. */
export const MOST_CHECKS = 4;
export const CHECK_AGAIN_MS = 1500;

/** Without a connection whoever comes from the bank hears so within half a minute, all of the checks together. */
export const CHECK_TIMEOUT_MS = 7000;
