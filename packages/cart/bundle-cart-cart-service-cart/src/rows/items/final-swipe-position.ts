import {itemSwipe} from './measures';

const {HALF, QUARTER} = itemSwipe;

type Swipe = {
  /** Where the row is now, and where it was when the swipe began, in points to the left of its place. */
  readonly distance: number;
  readonly startDistance: number;
  /** The distance at which the buttons are visible. */
  readonly openDistance: number;
  readonly screenWidth: number;
};

/**
 * Returns where a released row moves. A swipe all the way removes the item, otherwise a quarter of the
 * buttons' width decides.
 */
export const getFinalPosition = ({
  distance,
  startDistance,
  openDistance,
  screenWidth,
}: Swipe): number | 'removed' => {
  'worklet';
  if (distance > screenWidth / HALF && distance > openDistance) return 'removed';
  const step = openDistance / QUARTER;
  const isOpening = startDistance === 0 ? distance > step : distance > openDistance - step;
  return isOpening ? openDistance : 0;
};
