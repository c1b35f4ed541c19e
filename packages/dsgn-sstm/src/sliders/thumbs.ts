/** Arithmetic of sliders, on the UI thread: positions are points from the start of the track. */

export interface Thumbs {
  left: number;
  right: number;
  /** The thumb that the finger drives. */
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

/** Where the thumbs are once the finger is at `x`. The thumb that it took first keeps following it. */
export const moveThumbs = (
  {left, right, move}: Thumbs,
  x: number,
  {width, stepWidth, isRangeEnabled}: Track,
): Thumbs => {
  'worklet';
  if (!isRangeEnabled) return {left: clampTo(x, 0, width), right, move: 'left'};
  if (x > (left + right) / 2 && move !== 'left') {
    return {left, right: clampTo(x, left + stepWidth, width), move: 'right'};
  }
  return move === 'right'
    ? {left, right, move}
    : {left: clampTo(x, 0, right - stepWidth), right, move: 'left'};
};

/** The nearest whole number of steps. */
export const toFixedXValue = (x: number, stepWidth: number) => {
  'worklet';
  return stepWidth > 0 ? Math.round(x / stepWidth) * stepWidth : 0;
};

/** The value on the grid of its step, without the dust of binary fractions. */
export const toStep = (value: number, step: number) => {
  'worklet';
  return Math.round(Math.round(value / step) * step * 1e6) / 1e6;
};

export interface Limits {
  minLimit: number;
  maxLimit: number;
  step: number;
}

/** The two values that the thumbs show: on the grid, inside the limits, and a step apart where a finger pushes. */
export const getShownValues = (
  {left, right, move}: Thumbs,
  {width, isRangeEnabled}: Pick<Track, 'width' | 'isRangeEnabled'>,
  {minLimit, maxLimit, step}: Limits,
) => {
  'worklet';
  // Before the first layout there are no places to read values from.
  if (width === 0) return {left: minLimit, right: maxLimit};
  const valueAt = (x: number) => toStep((x / width) * (maxLimit - minLimit) + minLimit, step);
  let low = valueAt(left);
  let high = isRangeEnabled ? valueAt(right) : toStep(maxLimit + step, step);
  if (move === 'left') {
    if (low + step >= high) low = high - step;
    else if (low <= minLimit) low = minLimit;
  }
  if (move === 'right') {
    if (high >= maxLimit) high = maxLimit;
    else if (high - step <= low) high = low + step;
  }
  return {left: Math.max(low, minLimit), right: Math.min(high, maxLimit)};
};
