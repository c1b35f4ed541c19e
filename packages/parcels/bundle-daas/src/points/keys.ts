/** The two ends of a route that is being put together. */
export const ENDS_KEY = '@bundle-daas/v2/ends/v1';
export const RECENT_POINTS_KEY = '@bundle-daas/v2/points-repository/v1';
