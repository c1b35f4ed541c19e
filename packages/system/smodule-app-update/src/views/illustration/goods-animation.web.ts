import {StyleSheet, View, type ViewStyle} from 'react-native';
import {type GoodsAnimation, RISE, RISE_MS} from './goods-animation.types';

const reducedMotion = window.matchMedia?.('(prefers-reduced-motion: reduce)');

// React Native's types don't include the browser's animation properties.
const {floatingStyle} = StyleSheet.create({
  floatingStyle: {
    animationKeyframes: {to: {transform: `translateY(${RISE}px)`}},
    animationDuration: `${RISE_MS}ms`,
    animationDirection: 'alternate',
    animationIterationCount: 'infinite',
    animationTimingFunction: 'ease-in-out',
  } as ViewStyle,
});

export const goodsAnimation: GoodsAnimation = {
  useGoodsAnimation: () => (reducedMotion?.matches ? undefined : floatingStyle),
  AnimatedView: View,
};
