import {createElement} from 'react';
import {StyleSheet} from 'react-native';
import {unstable_createElement as createStyledElement} from 'react-native-web';
import type {SvgElements, SvgProps} from './svg.types';

/** Browsers render these elements natively, so no library is loaded. */
const element = (name: string) => (props: object) => createElement(name, props);

/**
 * Whether the drawing has no label. It is then hidden from screen readers, which would only announce
 * "picture".
 */
const hasNoLabel = (props: SvgProps): boolean =>
  (props['aria-label'] ?? props.accessibilityLabel ?? props.role) === undefined;

export const elements = {
  Svg: (props: SvgProps) =>
    createStyledElement('svg', {
      'aria-hidden': hasNoLabel(props) || undefined,
      ...props,
      style: [styles.svg, props.style],
    }),
  G: element('g'),
  Path: element('path'),
  Circle: element('circle'),
  Rect: element('rect'),
  Defs: element('defs'),
  Mask: element('mask'),
  Pattern: element('pattern'),
} as SvgElements;

const styles = StyleSheet.create({
  // Behaves like a view: it has no line height around it, and later siblings are drawn above it.
  svg: {display: 'flex', flexShrink: 0, position: 'relative'},
});
