import {clamp} from '@lmco/core-utils';
import {memo} from 'react';
import {type SliderLook, SliderTrack} from './slider-track';
import type {Limits} from './thumbs';

export interface SliderProps extends SliderLook, Limits {
  /** The limits, unless they are given. */
  leftValue?: number;
  rightValue?: number;
  /** The finger has let go. */
  onSliderTouchEnd?: (leftValue: number, rightValue: number) => void;
}

/** Chooses a number, or a range of numbers. */
export const Slider = memo<SliderProps>(
  ({minLimit, maxLimit, leftValue = minLimit, rightValue = maxLimit, onSliderTouchEnd, ...props}) => (
    <SliderTrack
      {...props}
      minLimit={minLimit}
      maxLimit={maxLimit}
      // Kept values may be older than the limits.
      leftValue={clamp(leftValue, minLimit, maxLimit)}
      rightValue={props.isRangeEnabled ? clamp(rightValue, minLimit, maxLimit) : maxLimit}
      onChange={(left, right) => onSliderTouchEnd?.(left, right)}
    />
  ),
);
