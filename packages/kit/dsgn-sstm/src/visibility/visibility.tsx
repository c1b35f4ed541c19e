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

/** Fades its content in during the second half of the scroll distance. */
export const AnimatedOpacityView = ({animatedValue, scrollLength, children}: AnimatedOpacityViewProps) => {
  const fading = useAnimatedStyle(
    () => ({
      opacity: interpolate(animatedValue?.value ?? 0, [scrollLength / 2, scrollLength], [0, 1], 'clamp'),
    }),
    [animatedValue, scrollLength],
  );
  return <Animated.View style={fading}>{children}</Animated.View>;
};

/** How far a hidden block is below its final position, in points. */
export const HIDDEN_TRANSLATION_Y = 56;

/**
 * Returns a style that moves a block up into its position when loading ends. If the caller passes a shared
 * value, only that value is animated, and the caller must create the style.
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

/** Whether more than half of an item in a horizontal list has scrolled into view from the right. */
const isViewed = (scrollX: SharedValue<number>, {x, width}: LayoutRectangle, windowWidth: number) => {
  'worklet';
  return scrollX.value + windowWidth > x + width / 2;
};

export const useViewedCalculationWorklet = () => isViewed;
