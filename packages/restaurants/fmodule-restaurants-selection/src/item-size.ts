import {StyleRuntime} from '@lmco/core-theme';
import {getFontScale} from '@lmco/dsgn-sstm';

/** From so wide a window on, the side of a tile. They are low: the restaurants below must come into sight. */
const SIZES = [
  [768, 80],
  [600, 72],
  [480, 64],
  [430, 60],
  [360, 56],
] as const;
const SMALLEST = 48;

export const getRestaurantsSelectionItemSize = (): number =>
  SIZES.find(([width]) => StyleRuntime.screen.width >= width)?.[1] ?? SMALLEST;

/** Of what stands beside the picture, with the gap between. */
export const getNameWidth = (): number => 104 * getFontScale();
