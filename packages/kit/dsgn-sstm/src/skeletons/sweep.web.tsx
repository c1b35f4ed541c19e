import {useReducedMotion} from '@lmco/core-animation/views';
import {setTransparency} from '@lmco/core-theme';
import {StyleSheet, View, type ViewStyle} from 'react-native';
import {type Sweep as SweepType, sweepDefaults} from './sweep.types';

// The shimmer fills a box as wide as the parent, so that one pass takes the same time at any width.
const styles = StyleSheet.create({
  light: {
    position: 'absolute',
    inset: 0,
    animationKeyframes: {from: {transform: 'translateX(-100%)'}, to: {transform: 'translateX(100%)'}},
    animationIterationCount: 'infinite',
    animationTimingFunction: 'ease-in-out',
  } as ViewStyle,
});

export const Sweep: SweepType = ({
  highlightColor = sweepDefaults.highlightColor,
  angle = sweepDefaults.angle,
  duration = sweepDefaults.duration,
  gradientWidth = sweepDefaults.gradientWidth,
}) => {
  if (useReducedMotion()) return null;
  const edge = setTransparency(highlightColor, 0);
  const stops = [
    `${edge} calc(50% - ${gradientWidth / 2}px)`,
    highlightColor,
    `${edge} calc(50% + ${gradientWidth / 2}px)`,
  ];
  const light = {
    animationDuration: `${duration}ms`,
    backgroundImage: `linear-gradient(${90 + angle}deg, ${stops.join(', ')})`,
  };
  return <View style={[styles.light, light as ViewStyle]} />;
};
