import {Animated, useAnimatedStyle, useSharedValue, withTiming} from '@lmco/core-animation/views';
import {type PropsWithChildren, useEffect} from 'react';
import {type StyleProp, StyleSheet, View, type ViewStyle} from 'react-native';

type Props = PropsWithChildren<{
  readonly height: number;
  readonly isAnimated?: boolean;
  readonly style?: StyleProp<ViewStyle>;
}>;

const OPENING_MS = 250;

/** Animates the height, so that the content below slides and doesn't jump. */
export const AnimatedHeightWrapper = ({height, isAnimated = true, style, children}: Props) => {
  const shown = useSharedValue(isAnimated ? 0 : height);
  useEffect(() => {
    shown.value = isAnimated ? withTiming(height, {duration: OPENING_MS}) : height;
  }, [height, isAnimated, shown]);
  const heightStyle = useAnimatedStyle(() => ({height: shown.value}), []);
  return (
    <View style={style}>
      <Animated.View style={[styles.clip, heightStyle]}>{children}</Animated.View>
    </View>
  );
};

const styles = StyleSheet.create({clip: {overflow: 'hidden'}});
