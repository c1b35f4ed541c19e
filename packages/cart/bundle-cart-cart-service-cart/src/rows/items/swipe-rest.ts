import {itemSwipe} from './measures';

const {HALF, QUARTER} = itemSwipe;

type Pull = {
  /** Where the row lies now, and where it lay when the finger came: points to the left of its place. */
  readonly distance: number;
  readonly startDistance: number;
  /** How far it lies aside when its buttons show. */
  readonly openDistance: number;
  readonly screenWidth: number;
};

/** Where a row goes that is let go: all the way is its removal; else a quarter of the buttons' width decides. */
export const getRest = ({distance, startDistance, openDistance, screenWidth}: Pull): number | 'removed' => {
  'worklet';
  if (distance > screenWidth / HALF && distance > openDistance) return 'removed';
  const step = openDistance / QUARTER;
  const isOpening = startDistance === 0 ? distance > step : distance > openDistance - step;
  return isOpening ? openDistance : 0;
};
