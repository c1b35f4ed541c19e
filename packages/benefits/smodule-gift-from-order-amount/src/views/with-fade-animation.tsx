import {
  Animated,
  scheduleOnRN,
  useAnimatedStyle,
  useSharedValue,
  withTiming,
} from '@lmco/core-animation/views';
import {type ComponentProps, type PropsWithChildren, useEffect, useRef} from 'react';

export type WithFadeAnimationProps = PropsWithChildren<{
  readonly type: 'fadeIn' | 'fadeOut';
  /** Until this is true, the content stays hidden for `fadeIn`, and visible for `fadeOut`. */
  readonly isStarted: boolean;
  readonly onAnimationEnd?: (() => void) | undefined;
  readonly style?: ComponentProps<typeof Animated.View>['style'];
}>;

const FADE_CONFIG = {duration: 240};

/**
 * Fades its content in or out once `isStarted` is true. If it is true from the start, nothing is animated.
 */
export const WithFadeAnimation = (props: WithFadeAnimationProps) => {
  const {type, isStarted, onAnimationEnd, style, children} = props;
  const goal = isStarted === (type === 'fadeIn') ? 1 : 0;
  const opacity = useSharedValue(goal);
  const drawn = useRef(goal);
  const latest = useRef(onAnimationEnd);
  latest.current = onAnimationEnd;
  useEffect(() => {
    if (drawn.current === goal) return;
    drawn.current = goal;
    const end = () => latest.current?.();
    opacity.set(
      withTiming(goal, FADE_CONFIG, isArrived => {
        if (isArrived) scheduleOnRN(end);
      }),
    );
  }, [goal, opacity]);
  const fading = useAnimatedStyle(() => ({opacity: opacity.value}));
  return <Animated.View style={[style, fading]}>{children}</Animated.View>;
};
