import type {BannerPriority} from './server';

export const BANNER_GAP = 8;
export const SIDE_PADDING = 16;
/** In a wide window, a banner as wide as the window would be far too large. */
const MAX_ROW_WIDTH = 440;

/** Of a large banner. */
const HEIGHT_TO_WIDTH = 114 / 358;

export type BannerSizes = {readonly [Priority in BannerPriority | 'height']: number};

/** Returns sizes at which one large, two medium or three small banners fill a row. */
export const getBannerSizes = (windowWidth: number): BannerSizes => {
  const width = Math.min(windowWidth, MAX_ROW_WIDTH) - 2 * SIDE_PADDING;
  const share = (count: number) => Math.floor((width - (count - 1) * BANNER_GAP) / count);
  return {L: width, M: share(2), S: share(3), height: Math.floor(width * HEIGHT_TO_WIDTH)};
};
