import {createElement} from 'react';
import {StyleSheet} from 'react-native';
import {unstable_createElement as createStyledElement} from 'react-native-web';
import type {SvgElements, SvgProps} from './svg.types';

/** A browser draws these itself, so it loads no library for them. */
const element = (name: string) => (props: object) => createElement(name, props);

/** Readers call a drawing without a name "picture": that says nothing. */
const isNameless = (props: SvgProps): boolean =>
  (props['aria-label'] ?? props.accessibilityLabel ?? props.role) === undefined;

export const elements = {
  Svg: (props: SvgProps) =>
    createStyledElement('svg', {
      'aria-hidden': isNameless(props) || undefined,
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
  // As a view: no line of text around it, and later siblings lie above it.
  svg: {display: 'flex', flexShrink: 0, position: 'relative'},
});
