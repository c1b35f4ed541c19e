import {Animated, type SharedValue, useAnimatedStyle} from '@lmco/core-animation/views';
import {lightTheme} from '@lmco/core-theme';
import {FastImage, type FastImageProps} from '@lmco/utils-images/views';
import {memo} from 'react';
import {StyleSheet, View} from 'react-native';

export interface ScalableImageProps extends FastImageProps {
  isActive?: boolean;
  scale: SharedValue<number>;
  translationX: SharedValue<number>;
  translationY: SharedValue<number>;
}

/** A picture that follows the gestures of a photo viewer without re-rendering. */
export const ScalableImage = memo<ScalableImageProps>(
  ({isActive = true, scale, translationX, translationY, style, ...props}) => {
    const following = useAnimatedStyle(() =>
      isActive
        ? {
            transform: [
              {translateX: translationX.value},
              {translateY: translationY.value},
              {scale: scale.value},
            ],
          }
        : {transform: []},
    );
    return (
      <View style={[lightTheme.components.row, styles.box]}>
        <Animated.View style={[styles.image, following]}>
          <FastImage resizeMode="contain" {...props} style={[StyleSheet.absoluteFill, style]} />
        </Animated.View>
      </View>
    );
  },
);

const styles = StyleSheet.create({box: {flex: 1}, image: {width: '100%'}});
