import {clamp} from '@lmco/core-utils';
import {memo, useCallback} from 'react';
import {type SliderLook, SliderTrack} from './slider-track';
import {getShownValues, type Limits, type Thumbs, toStep} from './thumbs';

export interface SliderProps extends SliderLook, Limits {
  /** The limits, unless they are given. */
  leftValue?: number;
  rightValue?: number;
  /** The finger has let go. */
  onSliderTouchEnd?: (leftValue: number, rightValue: number) => void;
}

/** Chooses a number, or a range of numbers. */
export const Slider = memo<SliderProps>(
  ({
    minLimit,
    maxLimit,
    step,
    leftValue = minLimit,
    rightValue = maxLimit,
    isRangeEnabled = false,
    onSliderTouchEnd,
    ...look
  }) => {
    const getValue = (count: number) => clamp(toStep(minLimit + count * step, step), minLimit, maxLimit);
    const getShown = useCallback(
      (thumbs: Thumbs, width: number) => {
        'worklet';
        return getShownValues(thumbs, {width, isRangeEnabled}, {minLimit, maxLimit, step});
      },
      [isRangeEnabled, minLimit, maxLimit, step],
    );
    return (
      <SliderTrack
        {...look}
        isRangeEnabled={isRangeEnabled}
        stepsCounts={(maxLimit - minLimit) / step}
        leftStep={(leftValue - minLimit) / step}
        rightStep={(rightValue - minLimit) / step}
        getShown={getShown}
        getValue={getValue}
        onChange={(left, right) => onSliderTouchEnd?.(getValue(left), getValue(right))}
      />
    );
  },
);
