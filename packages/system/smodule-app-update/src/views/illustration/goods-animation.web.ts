import {StyleSheet, View, type ViewStyle} from 'react-native';
import {type GoodsAnimation, RISE, RISE_MS} from './goods-animation.types';

const stillness = window.matchMedia?.('(prefers-reduced-motion: reduce)');

// The browser's fields of motion are unknown to the types of phones.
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
