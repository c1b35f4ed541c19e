/** The rules of a row that is pulled aside. Places are points from the closed row; the left is negative. */

export const DEFAULT_BUTTON_WIDTH = 56;

/** Shorter moves, and those up and down, stay with the list. */
export const ACTIVE_OFFSET_X = [-10, 10] satisfies [number, number];

export const followFinger = (x: number, canBeDeletedBySwipe: boolean) => {
  'worklet';
  return canBeDeletedBySwipe ? x : Math.max(x, -1.5 * DEFAULT_BUTTON_WIDTH);
};

/** Where a row goes that is let go here. */
export const getRest = (x: number, canBeDeletedBySwipe: boolean) => {
  'worklet';
  if (canBeDeletedBySwipe && x < -2 * DEFAULT_BUTTON_WIDTH) return 'deleted';
  return x < -DEFAULT_BUTTON_WIDTH / 2 ? -DEFAULT_BUTTON_WIDTH : 0;
};
