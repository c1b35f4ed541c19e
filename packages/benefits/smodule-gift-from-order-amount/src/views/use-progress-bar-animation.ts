import {Easing, type SharedValue, scheduleOnRN, useSharedValue, withTiming} from '@lmco/core-animation/views';
import {useCallback, useMemo} from 'react';

export const generalAnimationConfig = {duration: 500, easing: Easing.linear};
export const fillProgressAnimationConfig = {duration: 700, easing: Easing.linear};

type Move = {
  readonly value: number;
  /** Else it is there at once. */
  readonly withAnimation?: boolean;
  readonly onAnimationEndCb?: () => void;
};

const useMovedValue = (
  first: number,
  config: typeof generalAnimationConfig,
): readonly [SharedValue<number>, (move: Move) => void] => {
  const shared = useSharedValue(first);
  const move = useCallback(
    ({value, withAnimation = true, onAnimationEndCb}: Move) => {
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

type Start = {readonly fill: number; readonly titleOpacity: number; readonly translateX: number};

/** The values by which the progress to a gift moves, each with the function that moves it. */
export const useProgressBarAnimation = ({fill, titleOpacity, translateX}: Start) => {
  /** How far the fill lies to the left of its full place. */
  const [progressBarFillStatus, setProgressBarFillStatus] = useMovedValue(fill, fillProgressAnimationConfig);
  const [progressBarTitleOpacity, setProgressBarTitleOpacity] = useMovedValue(
    titleOpacity,
    generalAnimationConfig,
  );
  /** Of the whole bar. */
  const [progressBarTranslateX, setProgressBarTranslateX] = useMovedValue(translateX, generalAnimationConfig);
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
