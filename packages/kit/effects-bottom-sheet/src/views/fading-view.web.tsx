import type {ViewProps, ViewStyle} from 'react-native';
import {StyleSheet, View} from 'react-native';

/** The browser moves it by itself. The types of phones don't know the fields of such a motion. */
const {fading} = StyleSheet.create({
  fading: {animationKeyframes: {from: {opacity: 0}}, animationDuration: '300ms'} as ViewStyle,
});

/** Comes out of nothing when it is first drawn. */
export const FadingView = ({opacity, style, ...props}: ViewProps & {readonly opacity: number}) => (
  <View {...props} style={[style, fading, {opacity}]} />
);
