/**
 * In a browser everything runs on one thread, so these few functions do what phones need a whole library for. They
 * have its names and types: a view is written once.
 */
export {Animated, useAnimatedProps, useAnimatedStyle} from './components';
export {Easing, interpolate, withSpring, withTiming} from './courses';
export {
  makeMutable,
  scheduleOnRN,
  scrollTo,
  useAnimatedReaction,
  useAnimatedRef,
  useAnimatedScrollHandler,
  useDerivedValue,
  useSharedValue,
} from './hooks';
export {useReducedMotion} from './stillness';
