/** Helpers for sliders, which run on the UI thread. Positions are in points from the start of the track. */

export interface Thumbs {
  left: number;
  right: number;
  /** The thumb that is being moved. */
  move: '' | 'left' | 'right';
}

const clampTo = (value: number, lowest: number, highest: number) => {
  'worklet';
  return Math.min(Math.max(value, lowest), highest);
};

export interface Track {
  width: number;
  stepWidth: number;
  isRangeEnabled: boolean;
}

/**
 * Returns the thumbs' positions for a touch at `x`. The thumb that moved first keeps following the finger.
 */
export const moveThumbs = (
  {left, right, move}: Thumbs,
  x: number,
  {width, stepWidth, isRangeEnabled}: Track,
): Thumbs => {
  'worklet';
  if (!isRangeEnabled) return {left: clampTo(x, 0, width), right, move: 'left'};
  if (x > (left + right) / 2 && move !== 'left') {
    return {left, right: Math.min(Math.max(x, left + stepWidth), width), move: 'right'};
  }
  return move === 'right'
    ? {left, right, move}
    : {left: Math.max(Math.min(x, right - stepWidth), 0), right, move: 'left'};
};

export interface Limits {
  minLimit: number;
  maxLimit: number;
  step: number;
}

/** Removes floating-point errors. */
const clean = (value: number) => {
  'worklet';
  return Math.round(value * 1e6) / 1e6;
};

/** Rounds a value to a multiple of the step. */
export const toStep = (value: number, step: number) => {
  'worklet';
  return clean(Math.round(value / step) * step);
};

/** Returns the position of a value on the track, from 0 to 1. */
export const getPosition = (value: number, {minLimit, maxLimit}: Limits) => {
  'worklet';
  return clampTo((value - minLimit) / (maxLimit - minLimit), 0, 1);
};

/**
 * Returns the value of a thumb that is moved to `place`. The ends of the track are exactly the limits, even
 * if these aren't multiples of the step. The two thumbs stay at least one step apart.
 */
export const getMovedValue = (
  place: number,
  limits: Limits,
  other?: {name: 'left' | 'right'; value: number},
) => {
  'worklet';
  const {minLimit, maxLimit, step} = limits;
  let value = toStep(minLimit + place * (maxLimit - minLimit), step);
  if (place <= 0) value = minLimit;
  if (place >= 1) value = maxLimit;
  if (other?.name === 'right') {
    value = Math.min(value, clean(Math.floor(clean((other.value - step) / step)) * step));
  }
  if (other?.name === 'left') {
    value = Math.max(value, clean(Math.ceil(clean((other.value + step) / step)) * step));
  }
  return clampTo(value, minLimit, maxLimit);
};

export interface Values {
  left: number;
  right: number;
}

/**
 * Returns the values while one thumb is being moved. The other thumb keeps its value, even if it isn't a
 * multiple of the step.
 */
export const getValues = (
  chosen: Values,
  {left, right, move}: Thumbs,
  {width, isRangeEnabled}: Pick<Track, 'width' | 'isRangeEnabled'>,
  limits: Limits,
): Values => {
  'worklet';
  if (move === 'left') {
    const other = isRangeEnabled ? ({name: 'right', value: chosen.right} as const) : undefined;
    return {left: getMovedValue(left / width, limits, other), right: chosen.right};
  }
  if (move === 'right') {
    const other = {name: 'left', value: chosen.left} as const;
    return {left: chosen.left, right: getMovedValue(right / width, limits, other)};
  }
  return chosen;
};

/** Returns the next multiple of the step, or the limit if that is closer. */
export const getNeighbour = (value: number, direction: 1 | -1, {minLimit, maxLimit, step}: Limits) => {
  const count = clean(value / step);
  const next = direction === 1 ? Math.floor(count) + 1 : Math.ceil(count) - 1;
  return clampTo(clean(next * step), minLimit, maxLimit);
};
