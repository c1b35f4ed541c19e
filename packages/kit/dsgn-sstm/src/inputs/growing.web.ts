import {StyleSheet, type TextStyle} from 'react-native';
import type {Growing} from './growing.types';

export const growing: Growing = StyleSheet.create({field: {fieldSizing: 'content'} as TextStyle}).field;

// Phones of this family enlarge the page when a field with small letters gets the focus, and leave it so. This
// forbids that and nothing else: there fingers may enlarge a page in spite of it.
if (/iP(hone|ad|od)/.test(navigator.userAgent)) {
  const viewport = document.querySelector<HTMLMetaElement>('meta[name=viewport]');
  if (viewport) viewport.content += ', maximum-scale=1';
}
