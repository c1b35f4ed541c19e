// Sizes of the carousel with big banners, in points.

export const BANNER_HORIZONTAL_PADDING = 2;
/** Space on each side of a banner. */
export const SCREEN_OFFSET = 10;
export const BIG_BANNER_HEIGHT = 194;
