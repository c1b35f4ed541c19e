import {StyleSheet, type TextStyle} from 'react-native';
import type {AutoGrowStyle} from './growing.types';

export const autoGrowStyle: AutoGrowStyle = StyleSheet.create({
  field: {fieldSizing: 'content'} as TextStyle,
}).field;

// iOS browsers zoom in when an input with small text gets the focus, and don't zoom out again.
// `maximum-scale` prevents that. Customers can still zoom by pinching, because iOS ignores the limit for
// gestures.
if (/iP(hone|ad|od)/.test(navigator.userAgent)) {
  const viewport = document.querySelector<HTMLMetaElement>('meta[name=viewport]');
  if (viewport) viewport.content += ', maximum-scale=1';
}
