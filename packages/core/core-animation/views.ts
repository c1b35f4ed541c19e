/**
 * Animated values. Phones have a library for them; in a browser, where everything runs on one thread, a few functions
 * with its names and types do the same.
 */
export {Animated, useAnimatedProps, useAnimatedStyle} from './src/components';
export {Easing, interpolate, withSpring, withTiming} from './src/courses';
export {
  makeMutable,
  scheduleOnRN,
  scrollTo,
  useAnimatedReaction,
  useAnimatedRef,
  useAnimatedScrollHandler,
  useDerivedValue,
  useSharedValue,
} from './src/hooks';
export {useReducedMotion} from './src/reduced-motion';
export type {SharedValue} from './src/shared-value.types';
