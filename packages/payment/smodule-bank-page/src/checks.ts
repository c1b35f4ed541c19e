/** How often the server is asked. The bank may notify it a moment after the customer has seen the result. */
export const MAX_CHECKS = 4;
export const CHECK_AGAIN_MS = 1500;

/** The checks usually end sooner. After this time, the Back button leaves them. */
export const MAX_CHECKING_MS = 5000;

/** Without a connection, all checks together end within half a minute. */
export const CHECK_TIMEOUT_MS = 7000;
