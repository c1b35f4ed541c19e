// The carousel of big banners, in points.

export const BANNER_HORIZONTAL_PADDING = 2;
/** Left free on each side of a banner. */
export const SCREEN_OFFSET = 10;
export const BIG_BANNER_HEIGHT = 194;
