import {memo, useCallback} from 'react';
import {type SliderLook, SliderTrack} from './slider-track';

export interface SnapSliderProps extends SliderLook {
  /** The values to choose from. */
  steps: readonly number[];
  /** The number of intervals on the track. */
  stepsCounts?: number;
  leftValue?: number;
  rightValue?: number;
  onSliderTouchEnd?: (leftValue: number, rightValue: number) => void;
}

/** Selects from a list of values, which can have unequal distances. */
export const SnapSlider = memo<SnapSliderProps>(
  ({steps, stepsCounts = steps.length - 1, leftValue, rightValue, onSliderTouchEnd, ...look}) => {
    // The track's values are the indexes of the steps.
    const getValue = useCallback(
      (step: number) => {
        'worklet';
        return steps[Math.min(step, steps.length - 1)] ?? 0;
      },
      [steps],
    );
    const stepOf = (value: number | undefined, fallback: number) => {
      const step = value === undefined ? -1 : steps.indexOf(value);
      return step === -1 ? fallback : step;
    };
    return (
      <SliderTrack
        {...look}
        minLimit={0}
        maxLimit={stepsCounts}
        step={1}
        leftValue={stepOf(leftValue, 0)}
        rightValue={stepOf(rightValue, stepsCounts)}
        getLabel={getValue}
        onChange={(left, right) => onSliderTouchEnd?.(getValue(left), getValue(right))}
      />
    );
  },
);
