import {Animated, interpolate, type SharedValue, useAnimatedStyle} from '@lmco/core-animation/views';
import {createStyleSheet, useStyles} from '@lmco/core-theme';
import type {ViewProps} from 'react-native';

export interface ButtonWrapperProps extends ViewProps {
  /** Grows from 0 while a sheet or a page is dragged away. */
  position: SharedValue<number>;
}

/** Holds a button at the bottom, which is gone after the first quarter of the way. */
export const ButtonWrapper = ({position, style, ...props}: ButtonWrapperProps) => {
  const {styles} = useStyles(stylesheet);
  const fade = useAnimatedStyle(() => ({opacity: interpolate(position.value, [0, 0.25], [1, 0], 'clamp')}));
  return (
    <Animated.View
      {...props}
      // The button and what lies on it fade as one picture.
      needsOffscreenAlphaCompositing
      style={[styles.wrapper, style, fade]}
    />
  );
};

const stylesheet = createStyleSheet(({paddings}) => ({
  wrapper: {paddingTop: paddings.x0, paddingHorizontal: paddings.x8, paddingBottom: paddings.x6},
}));
