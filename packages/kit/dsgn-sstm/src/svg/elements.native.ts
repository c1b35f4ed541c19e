import {
  Circle,
  ClipPath,
  Defs,
  G,
  LinearGradient,
  Mask,
  Path,
  Pattern,
  Rect,
  Stop,
  Svg,
} from 'react-native-svg';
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
  ClipPath,
  Pattern,
  LinearGradient,
  Stop,
} as unknown as SvgElements;
