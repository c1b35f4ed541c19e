import {EPaddings} from '@lmco/core-theme';

export const PLATE_HEIGHT = 60;

/** Side padding of a list of stores. */
export const getListPadding = (windowWidth: number): number => {
  if (windowWidth < 360) return EPaddings.x4;
  return windowWidth >= 414 ? EPaddings.x12 : EPaddings.x8;
};

/** Number of rows that fit a window of this height. */
export const getPlatesCount = (windowHeight: number): number =>
  Math.floor(windowHeight / (PLATE_HEIGHT + EPaddings.x8));
