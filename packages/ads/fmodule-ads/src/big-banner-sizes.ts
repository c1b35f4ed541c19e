import {StyleRuntime} from '@lmco/core-theme';

// The carousel of big banners, in points.

export const SCREEN_HORIZONTAL_PADDING = 12;
export const BANNER_HORIZONTAL_PADDING = 2;
/** Left free on each side of a banner. */
export const SCREEN_OFFSET = 10;
/** Of the screen on which the app began: a banner's picture is made for one width. */
export const BANNER_WIDTH = StyleRuntime.screen.width - 2 * SCREEN_OFFSET;
export const BIG_BANNER_HEIGHT = 194;
export const BANNER_ASPECT_RATIO = 45 / 28;
