import {LinearGradient} from 'expo-linear-gradient';
import type {PropsWithChildren} from 'react';
import {type StyleProp, View, type ViewStyle} from 'react-native';

type Props = PropsWithChildren<{
  readonly colors: readonly string[];
  readonly style: StyleProp<ViewStyle>;
}>;

const GRADIENT_START = {x: 0, y: 0};
const GRADIENT_END = {x: 1, y: 1};

/** Several colours form a gradient from corner to corner. */
export const BannerBackground = ({colors, style, children}: Props) =>
  colors.length > 1 ? (
    <LinearGradient
      colors={colors as [string, string]}
      start={GRADIENT_START}
      end={GRADIENT_END}
      style={style}
    >
      {children}
    </LinearGradient>
  ) : (
    <View style={[style, {backgroundColor: colors[0]}]}>{children}</View>
  );
