import {StyleSheet} from 'react-native';
import {unstable_createElement as createStyledElement} from 'react-native-web';
import type {DrawGlyph} from './glyph.types';

export const drawGlyph: DrawGlyph = ({path, size, color, style, ...props}) =>
  createStyledElement('svg', {
    viewBox: '0 0 256 256',
    width: size,
    height: size,
    fill: color,
    ...props,
    style: [styles.glyph, style],
    children: <path d={path} />,
  });

// Behaves like a view: it has no line height around it, and later siblings are drawn above it.
const styles = StyleSheet.create({glyph: {display: 'flex', flexShrink: 0, position: 'relative'}});
