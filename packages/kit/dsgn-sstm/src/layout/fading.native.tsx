import {memo} from 'react';
import type {ViewProps} from 'react-native';
import Animated, {FadeIn, FadeOut} from 'react-native-reanimated';
import type {Fading} from './fading.types';

const MILLISECONDS = 400;

const refreshing =
  process.env.EXPO_OS === 'ios'
    ? {entering: FadeIn.duration(MILLISECONDS), exiting: FadeOut.duration(MILLISECONDS)}
    : {};

export const fading: Fading = {
  PTRFadeContainer: memo<ViewProps>(props => <Animated.View {...props} {...refreshing} />),
  FadeOutAnimation: props => <Animated.View {...props} exiting={FadeOut} />,
};
