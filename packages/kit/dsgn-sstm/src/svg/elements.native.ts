import {Circle, Defs, G, Mask, Path, Pattern, Rect, Svg} from 'react-native-svg';
import type {SvgElements} from './svg.types';

/** The cast is needed because the library's types also allow values that browsers don't support. */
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
