import type {ViewStyle} from 'react-native';
import Animated, {type CSSStyle, useReducedMotion} from 'react-native-reanimated';
import {type GoodsAnimation, RISE, RISE_MS} from './goods-animation.types';

const floatingStyle: CSSStyle<ViewStyle> = {
  animationName: {to: {transform: [{translateY: RISE}]}},
  animationDuration: RISE_MS,
  animationDirection: 'alternate',
  animationIterationCount: 'infinite',
  animationTimingFunction: 'ease-in-out',
};

export const goodsAnimation: GoodsAnimation = {
  useGoodsAnimation: () => (useReducedMotion() ? undefined : (floatingStyle as ViewStyle)),
  AnimatedView: Animated.View,
};
