import {EPaddings} from '@lmco/core-theme';

export const PLATE_HEIGHT = 60;

/** How far the content of a list of stores keeps from the edges of a window. */
export const getListPadding = (windowWidth: number): number => {
  if (windowWidth < 360) return EPaddings.x4;
  return windowWidth >= 414 ? EPaddings.x12 : EPaddings.x8;
};

/** How many rows a window of this height has room for. */
export const getPlatesCount = (windowHeight: number): number =>
  Math.floor(windowHeight / (PLATE_HEIGHT + EPaddings.x8));
