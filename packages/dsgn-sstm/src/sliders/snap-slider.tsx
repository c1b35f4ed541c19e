import {memo, useCallback} from 'react';
import {type SliderLook, SliderTrack} from './slider-track';
import type {Thumbs} from './thumbs';

export interface SnapSliderProps extends SliderLook {
  /** The values to choose from. */
  steps: readonly number[];
  /** The intervals of the track. */
  stepsCounts?: number;
  leftValue?: number;
  rightValue?: number;
  onSliderTouchEnd?: (leftValue: number, rightValue: number) => void;
}

/** Chooses from a list of values, which may stand at uneven distances. */
export const SnapSlider = memo<SnapSliderProps>(
  ({steps, stepsCounts = steps.length - 1, leftValue, rightValue, onSliderTouchEnd, ...look}) => {
    const getValue = (step: number) => steps[Math.min(step, steps.length - 1)] ?? 0;
    const getShown = useCallback(
      ({left, right}: Thumbs, width: number) => {
        'worklet';
        const last = steps.length - 1;
        const valueAt = (x: number) => steps[Math.min(Math.round((x / width) * stepsCounts), last)] ?? 0;
        if (width === 0) return {left: steps[0] ?? 0, right: steps[last] ?? 0};
        return {left: valueAt(left), right: valueAt(right)};
      },
      [steps, stepsCounts],
    );
    const stepOf = (value: number | undefined, fallback: number) => {
      const step = value === undefined ? -1 : steps.indexOf(value);
      return step === -1 ? fallback : step;
    };
    return (
      <SliderTrack
        {...look}
        stepsCounts={stepsCounts}
        leftStep={stepOf(leftValue, 0)}
        rightStep={stepOf(rightValue, stepsCounts)}
        getShown={getShown}
        getValue={getValue}
        onChange={(left, right) => onSliderTouchEnd?.(getValue(left), getValue(right))}
      />
    );
  },
);
