import {Animated, interpolate, type SharedValue, useAnimatedStyle} from '@lmco/core-animation/views';
import {LinearGradient} from 'expo-linear-gradient';
import {StyleSheet} from 'react-native';

const COLORS = ['rgba(13, 13, 13, 0.1)', 'rgba(0, 0, 0, 0.0)'] as const;

export interface HeaderShadowProps {
  /** From 0 to 1. The shadow appears during the last tenth. */
  position: SharedValue<number>;
}

/** The shadow below a header. */
export const HeaderShadow = ({position}: HeaderShadowProps) => {
  const fading = useAnimatedStyle(() => ({
    opacity: interpolate(position.value, [0, 0.9, 1], [0, 0, 1], 'clamp'),
  }));
  return (
    <Animated.View style={[styles.container, fading]}>
      <LinearGradient colors={COLORS} style={styles.gradient} />
    </Animated.View>
  );
};

const styles = StyleSheet.create({
  container: {zIndex: 100, pointerEvents: 'none'},
  gradient: {position: 'absolute', top: 0, left: 0, right: 0, height: 4, marginBottom: 4},
});
