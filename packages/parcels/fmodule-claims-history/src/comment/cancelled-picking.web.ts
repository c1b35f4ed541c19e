/** Older browsers don't report it, so the app can't wait for the end of the choice. */
export const IS_CANCELLED_PICKING_REPORTED = false;
