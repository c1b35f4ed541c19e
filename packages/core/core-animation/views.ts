/**
 * Animations. Phones use a library for them. In a browser, where everything runs on one thread, a few
 * functions with the same names and types replace it.
 */
export {Animated, useAnimatedProps, useAnimatedStyle} from './src/components';
export {Easing, withSpring, withTiming} from './src/courses';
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
export {interpolate} from './src/interpolate';
export {useReducedMotion} from './src/reduced-motion';
export type {SharedValue} from './src/shared-value.types';
