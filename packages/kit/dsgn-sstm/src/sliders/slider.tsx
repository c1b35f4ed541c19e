import {clamp} from '@lmco/core-utils';
import {memo} from 'react';
import {type SliderLook, SliderTrack} from './slider-track';
import type {Limits} from './thumbs';

export interface SliderProps extends SliderLook, Limits {
  /** The limits by default. */
  leftValue?: number;
  rightValue?: number;
  /** Called when the customer releases a thumb. */
  onSliderTouchEnd?: (leftValue: number, rightValue: number) => void;
}

/** Selects a number or a range of numbers. */
export const Slider = memo<SliderProps>(
  ({minLimit, maxLimit, leftValue = minLimit, rightValue = maxLimit, onSliderTouchEnd, ...props}) => (
    <SliderTrack
      {...props}
      minLimit={minLimit}
      maxLimit={maxLimit}
      // Stored values can be outside the current limits.
      leftValue={clamp(leftValue, minLimit, maxLimit)}
      rightValue={props.isRangeEnabled ? clamp(rightValue, minLimit, maxLimit) : maxLimit}
      onChange={(left, right) => onSliderTouchEnd?.(left, right)}
    />
  ),
);
