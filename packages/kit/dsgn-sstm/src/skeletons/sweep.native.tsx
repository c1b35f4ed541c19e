import {setTransparency} from '@lmco/core-theme';
import {LinearGradient} from 'expo-linear-gradient';
import {StyleSheet, type ViewStyle} from 'react-native';
import Animated, {type CSSStyle, useReducedMotion} from 'react-native-reanimated';
import {type Sweep as SweepType, sweepDefaults} from './sweep.types';

const LEFT = {x: 0, y: 0.5};
const RIGHT = {x: 1, y: 0.5};

/** Also the style without an animation, because the animation starts only after the first frame. */
const startStyle = {transform: [{translateX: '-100%' as const}]};

const sweepAnimation: CSSStyle<ViewStyle> = {
  animationName: {from: startStyle, to: {transform: [{translateX: '100%'}]}},
  animationIterationCount: 'infinite',
  animationTimingFunction: 'ease-in-out',
};

export const Sweep: SweepType = ({
  highlightColor = sweepDefaults.highlightColor,
  angle = sweepDefaults.angle,
  duration = sweepDefaults.duration,
  gradientWidth = sweepDefaults.gradientWidth,
}) => {
  if (useReducedMotion()) return null;
  const edge = setTransparency(highlightColor, 0);
  return (
    <Animated.View style={[styles.room, sweepAnimation, {animationDuration: duration}]}>
      <LinearGradient
        colors={[edge, highlightColor, edge]}
        start={LEFT}
        end={RIGHT}
        style={{width: gradientWidth, transform: [{skewX: `${-angle}deg`}]}}
      />
    </Animated.View>
  );
};

// The shimmer moves in a box as wide as the parent, so that one pass takes the same time at any width.
const styles = StyleSheet.create({
  room: {
    position: 'absolute',
    inset: 0,
    flexDirection: 'row',
    justifyContent: 'center',
    ...startStyle,
  },
});
