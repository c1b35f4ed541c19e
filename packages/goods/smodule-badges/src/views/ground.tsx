import {LinearGradient} from 'expo-linear-gradient';
import type {ReactNode} from 'react';
import {type StyleProp, View, type ViewStyle} from 'react-native';
import {MIN_GRADIENT_COLORS} from '../kinds';

type Props = {
  readonly colors: readonly string[];
  readonly style?: StyleProp<ViewStyle>;
  readonly children?: ReactNode;
};

const GRADIENT_START = {x: 0, y: 0.5};
const GRADIENT_END = {x: 1, y: 0.5};

/**
 * Several colours make a gradient from left to right, one colour fills the box, and without colours it is
 * transparent.
 */
export const BadgeBackground = ({colors, style, children}: Props) =>
  colors.length >= MIN_GRADIENT_COLORS ? (
    <LinearGradient
      colors={colors as [string, string]}
      start={GRADIENT_START}
      end={GRADIENT_END}
      style={style}
    >
      {children}
    </LinearGradient>
  ) : (
    <View style={[style, {backgroundColor: colors[0] ?? 'transparent'}]}>{children}</View>
  );
