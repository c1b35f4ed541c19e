import {useEffect} from 'react';
import type {ViewProps} from 'react-native';
import Animated, {useAnimatedStyle, useSharedValue, withTiming} from 'react-native-reanimated';

export const FadingView = ({opacity: final, style, ...props}: ViewProps & {readonly opacity: number}) => {
  const opacity = useSharedValue(0);
  useEffect(() => {
    opacity.set(withTiming(final));
  }, [opacity, final]);
  const fading = useAnimatedStyle(() => ({opacity: opacity.get()}));
  return <Animated.View {...props} style={[style, fading]} />;
};
