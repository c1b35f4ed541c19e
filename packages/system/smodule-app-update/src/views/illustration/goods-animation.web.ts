import {StyleSheet, View, type ViewStyle} from 'react-native';
import {type GoodsAnimation, RISE, RISE_MS} from './goods-animation.types';

const stillness = window.matchMedia?.('(prefers-reduced-motion: reduce)');

// React Native's types don't include the browser's animation properties.
const {float} = StyleSheet.create({
  float: {
    animationKeyframes: {to: {transform: `translateY(${RISE}px)`}},
    animationDuration: `${RISE_MS}ms`,
    animationDirection: 'alternate',
    animationIterationCount: 'infinite',
    animationTimingFunction: 'ease-in-out',
  } as ViewStyle,
});

export const goodsAnimation: GoodsAnimation = {
  useGoodsAnimation: () => (stillness?.matches ? undefined : float),
  AnimatedView: View,
};
