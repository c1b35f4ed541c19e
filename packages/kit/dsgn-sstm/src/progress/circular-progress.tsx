import {Animated, type SharedValue, useAnimatedProps} from '@lmco/core-animation/views';
import {createStyleSheet, useStyles} from '@lmco/core-theme';
import type {PropsWithChildren} from 'react';
import {View} from 'react-native';
import {Circle, Svg} from '../svg/svg';

const AnimatedCircle = Animated.createAnimatedComponent(Circle);

interface RingProps {
  /** From 0 to 1. */
  progress: SharedValue<number>;
  color: string;
  trackColor: string;
  middle: number;
  radius: number;
  width: number;
}

const Ring = ({progress, color, trackColor, middle, radius, width}: RingProps) => {
  const length = 2 * Math.PI * radius;
  const animatedProps = useAnimatedProps(() => ({strokeDashoffset: length * (1 - progress.value)}));
  const circle = {cx: middle, cy: middle, r: radius, fill: 'none', strokeWidth: width};
  return (
    <>
      <Circle {...circle} stroke={trackColor} />
      <AnimatedCircle
        {...circle}
        stroke={color}
        strokeDasharray={length}
        strokeDashoffset={length}
        // Starts at the top and goes clockwise.
        transform={`rotate(-90 ${middle} ${middle})`}
        animatedProps={animatedProps}
      />
    </>
  );
};

export interface CircularProgressProps extends PropsWithChildren {
  outerProgress: SharedValue<number>;
  innerProgress: SharedValue<number>;
  size?: number;
  outerColor?: string;
  innerColor?: string;
}

/** Two progress rings around some content. */
export const CircularProgress = ({
  outerProgress,
  innerProgress,
  size = 96,
  outerColor,
  innerColor,
  children,
}: CircularProgressProps) => {
  const {styles, theme} = useStyles(stylesheet);
  const {surfaceAccent, surfaceBadgeOrange, surfaceSolidTertiary} = theme.colors.surface;
  const width = size / 12;
  const ring = {trackColor: surfaceSolidTertiary, middle: size / 2, width};
  const outerRadius = (size - width) / 2;
  return (
    <View style={styles.box}>
      <Svg width={size} height={size} aria-hidden>
        <Ring {...ring} progress={outerProgress} radius={outerRadius} color={outerColor ?? surfaceAccent} />
        <Ring
          {...ring}
          progress={innerProgress}
          radius={outerRadius - width * 1.5}
          color={innerColor ?? surfaceBadgeOrange}
        />
      </Svg>
      <View style={styles.content}>{children}</View>
    </View>
  );
};

const stylesheet = createStyleSheet({
  box: {alignItems: 'center', justifyContent: 'center'},
  content: {position: 'absolute'},
});
