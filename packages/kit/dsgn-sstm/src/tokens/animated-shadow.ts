import {interpolate, type SharedValue, useAnimatedStyle} from '@lmco/core-animation/views';
import {type ShadowSize, type ShadowStyleName, shadowAt} from '@lmco/core-theme';

/**
 * Returns the shadow of a header, which fades in while the content scrolls by the first `distance` points.
 */
export const useAnimatedShadow = (
  style: ShadowStyleName,
  size: ShadowSize,
  scrollOffset: SharedValue<number>,
  distance: number,
) =>
  useAnimatedStyle(() => ({
    boxShadow: shadowAt(style, size, interpolate(scrollOffset.value, [0, distance], [0, 1], 'clamp')),
  }));
