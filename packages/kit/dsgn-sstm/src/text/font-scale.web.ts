import {StyleRuntime} from '@lmco/core-theme';
import {StyleSheet} from 'react-native';
import type {FontScale} from './font-scale.types';

export const limitFont: FontScale['limitFont'] = (style, limit) => {
  const scale = StyleRuntime.fontScale;
  if (scale <= limit) return undefined;
  const {fontSize, lineHeight} = StyleSheet.flatten(style) ?? {};
  const share = limit / scale;
  return {
    // A text within another one may have neither.
    ...(fontSize !== undefined && {fontSize: fontSize * share}),
    ...(lineHeight !== undefined && {lineHeight: lineHeight * share}),
  };
};
