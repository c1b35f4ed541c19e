export const RECENT_POINTS_KEY = '@bundle-daas/v2/points-repository/v1';
