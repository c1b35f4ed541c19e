export {
  Animated,
  Easing,
  interpolate,
  makeMutable,
  scheduleOnRN,
  scrollTo,
  useAnimatedProps,
  useAnimatedReaction,
  useAnimatedRef,
  useAnimatedScrollHandler,
  useAnimatedStyle,
  useDerivedValue,
  useReducedMotion,
  useSharedValue,
  withSpring,
  withTiming,
} from './src/animation';
export type {SharedValue} from './src/shared-value.types';
