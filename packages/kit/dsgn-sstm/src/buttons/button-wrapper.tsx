import {Animated, interpolate, type SharedValue, useAnimatedStyle} from '@lmco/core-animation/views';
import {createStyleSheet, useStyles} from '@lmco/core-theme';
import type {ViewProps} from 'react-native';

export interface ButtonWrapperProps extends ViewProps {
  /** Increases from 0 while a sheet or screen is dragged away. */
  position: SharedValue<number>;
}

/** Contains a button at the bottom. It fades out during the first quarter of the drag. */
export const ButtonWrapper = ({position, style, ...props}: ButtonWrapperProps) => {
  const {styles} = useStyles(stylesheet);
  const fade = useAnimatedStyle(() => ({opacity: interpolate(position.value, [0, 0.25], [1, 0], 'clamp')}));
  return (
    <Animated.View
      {...props}
      // Makes the button and its content fade as one image.
      needsOffscreenAlphaCompositing
      style={[styles.wrapper, style, fade]}
    />
  );
};

const stylesheet = createStyleSheet(({paddings}) => ({
  wrapper: {paddingTop: paddings.x0, paddingHorizontal: paddings.x8, paddingBottom: paddings.x6},
}));
