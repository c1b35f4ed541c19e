import type {BannerPriority} from './server';

export const BANNER_GAP = 8;
export const INSET = 16;
/** Beside the other rows of a wide window a banner as broad as all of it would be a wall. */
const WIDEST = 440;

/** Height to width of a large one. */
const RATIO = 114 / 358;

export type BannerSizes = {readonly [Priority in BannerPriority | 'height']: number};

/** One large banner fills a row, and so do two middle or three small ones. */
export const getBannerSizes = (windowWidth: number): BannerSizes => {
  const width = Math.min(windowWidth, WIDEST) - 2 * INSET;
  const share = (count: number) => Math.floor((width - (count - 1) * BANNER_GAP) / count);
  return {L: width, M: share(2), S: share(3), height: Math.floor(width * RATIO)};
};
