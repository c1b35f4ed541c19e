import {Easing, type SharedValue, scheduleOnRN, useSharedValue, withTiming} from '@lmco/core-animation/views';
import {useCallback, useMemo} from 'react';

export const generalAnimationConfig = {duration: 500, easing: Easing.linear};
export const fillProgressAnimationConfig = {duration: 700, easing: Easing.linear};

type ValueChange = {
  readonly value: number;
  /** If false, the value changes at once. */
  readonly withAnimation?: boolean;
  readonly onAnimationEndCb?: () => void;
};

const useAnimatedValue = (
  first: number,
  config: typeof generalAnimationConfig,
): readonly [SharedValue<number>, (move: ValueChange) => void] => {
  const shared = useSharedValue(first);
  const move = useCallback(
    ({value, withAnimation = true, onAnimationEndCb}: ValueChange) => {
      if (!withAnimation) {
        shared.set(value);
        return;
      }
      shared.set(
        withTiming(value, config, isArrived => {
          if (isArrived && onAnimationEndCb) scheduleOnRN(onAnimationEndCb);
        }),
      );
    },
    [shared, config],
  );
  return [shared, move];
};

type InitialValues = {readonly fill: number; readonly titleOpacity: number; readonly translateX: number};

/** The animated values of the progress bar, each with the function that changes it. */
export const useProgressBarAnimation = ({fill, titleOpacity, translateX}: InitialValues) => {
  /** How far the fill is to the left of its full position. */
  const [progressBarFillStatus, setProgressBarFillStatus] = useAnimatedValue(
    fill,
    fillProgressAnimationConfig,
  );
  const [progressBarTitleOpacity, setProgressBarTitleOpacity] = useAnimatedValue(
    titleOpacity,
    generalAnimationConfig,
  );
  /** How far the whole bar has moved. */
  const [progressBarTranslateX, setProgressBarTranslateX] = useAnimatedValue(
    translateX,
    generalAnimationConfig,
  );
  return useMemo(
    () => ({
      progressBarFillStatus,
      setProgressBarFillStatus,
      progressBarTitleOpacity,
      setProgressBarTitleOpacity,
      progressBarTranslateX,
      setProgressBarTranslateX,
    }),
    [
      progressBarFillStatus,
      setProgressBarFillStatus,
      progressBarTitleOpacity,
      setProgressBarTitleOpacity,
      progressBarTranslateX,
      setProgressBarTranslateX,
    ],
  );
};
