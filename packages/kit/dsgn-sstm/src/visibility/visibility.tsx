import {
  Animated,
  interpolate,
  type SharedValue,
  useAnimatedStyle,
  useSharedValue,
  withTiming,
} from '@lmco/core-animation/views';
import {type PropsWithChildren, useEffect} from 'react';
import type {LayoutRectangle} from 'react-native';

export interface AnimatedOpacityViewProps extends PropsWithChildren {
  animatedValue?: SharedValue<number>;
  scrollLength: number;
}

/** Comes into sight over the second half of a scroll. */
export const AnimatedOpacityView = ({animatedValue, scrollLength, children}: AnimatedOpacityViewProps) => {
  const fading = useAnimatedStyle(
    () => ({
      opacity: interpolate(animatedValue?.value ?? 0, [scrollLength / 2, scrollLength], [0, 1], 'clamp'),
    }),
    [animatedValue, scrollLength],
  );
  return <Animated.View style={fading}>{children}</Animated.View>;
};

/** How far below its place a hidden block sits. */
export const HIDDEN_TRANSLATION_Y = 56;

/**
 * The style of a block that rises into its place when its loading ends. With a number of the caller it moves that one
 * and leaves the drawing to the caller.
 */
export const useVisibilityStyle = (isLoading: boolean, visibilityValueExt?: SharedValue<number>) => {
  const own = useSharedValue(0);
  const driven = visibilityValueExt ?? own;
  useEffect(() => {
    driven.value = withTiming(isLoading ? 0 : 1);
  }, [isLoading, driven]);
  const isOwn = driven === own;
  return useAnimatedStyle(
    () =>
      isOwn
        ? {
            opacity: interpolate(own.value, [0, 0.5], [0, 1], 'clamp'),
            transform: [{translateY: interpolate(own.value, [0, 1], [HIDDEN_TRANSLATION_Y, 0], 'clamp')}],
          }
        : {},
    [isOwn],
  );
};

/** An item of a horizontal list counts as seen when more than its half has come in from the right. */
const isViewed = (scrollX: SharedValue<number>, {x, width}: LayoutRectangle, windowWidth: number) => {
  'worklet';
  return scrollX.value + windowWidth > x + width / 2;
};

export const useViewedCalculationWorklet = () => isViewed;
