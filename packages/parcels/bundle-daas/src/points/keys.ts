/** The two points of the route that the customer is choosing. */
export const POINT_SNAPSHOTS_KEY = '@bundle-daas/v2/ends/v1';
export const RECENT_POINTS_KEY = '@bundle-daas/v2/points-repository/v1';
