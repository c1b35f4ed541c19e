/** The bank's word may reach the service a moment after the customer has seen it: it is asked for as often as this. */
export const MOST_CHECKS = 4;
export const CHECK_AGAIN_MS = 1500;

/** They mostly end sooner. From then on the way back leads out of them. */
export const CHECK_PATIENCE_MS = 5000;

/** Without a connection whoever comes from the bank hears so within half a minute, all of the checks together. */
export const CHECK_TIMEOUT_MS = 7000;
