import {Circle, Defs, G, Mask, Path, Pattern, Rect, Svg} from 'react-native-svg';
import type {SvgElements} from './svg.types';

/** The library's own types also tell of forms that browsers don't know. */
export const elements = {
  Svg,
  G,
  Path,
  Circle,
  Rect,
  Defs,
  Mask,
  Pattern,
} as unknown as SvgElements;
