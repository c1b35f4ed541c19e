import {StyleRuntime} from '@lmco/core-theme';
import {getFontScale} from '@lmco/dsgn-sstm';

/**
 * Minimum width of the window, and the size of a tile from that width on. The tiles are low, so that the
 * restaurants below are visible.
 */
const TILE_SIZES_BY_WIDTH = [
  [768, 80],
  [600, 72],
  [480, 64],
  [430, 60],
  [360, 56],
] as const;
const MIN_TILE_SIZE = 48;

export const getRestaurantsSelectionItemSize = (): number =>
  TILE_SIZES_BY_WIDTH.find(([width]) => StyleRuntime.screen.width >= width)?.[1] ?? MIN_TILE_SIZE;

/** Width of the name beside the picture, with the gap between them. */
export const getNameWidth = (): number => 104 * getFontScale();
