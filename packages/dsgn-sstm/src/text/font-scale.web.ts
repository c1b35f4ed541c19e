import {StyleSheet} from 'react-native';
import type {FontScale} from './font-scale.types';

const PROBE = 100;
let known: number | undefined;

/** Browsers enlarge letters without telling: one of a known size tells it. */
const measure = (): number => {
  const probe = document.createElement('span');
  probe.textContent = 'Ш';
  probe.style.cssText = `position:absolute;visibility:hidden;font-size:${PROBE}px;line-height:1`;
  document.body.append(probe);
  const scale = probe.offsetHeight / PROBE;
  probe.remove();
  return Math.max(1, scale);
};

export const readSystemScale: FontScale['readSystemScale'] = () => {
  known ??= measure();
  return known;
};

export const limitFont: FontScale['limitFont'] = (style, limit) => {
  const scale = readSystemScale();
  if (scale <= limit) return undefined;
  const {fontSize, lineHeight} = StyleSheet.flatten(style) ?? {};
  const share = limit / scale;
  return {
    // A text within another one may have neither.
    ...(fontSize !== undefined && {fontSize: fontSize * share}),
    ...(lineHeight !== undefined && {lineHeight: lineHeight * share}),
  };
};
