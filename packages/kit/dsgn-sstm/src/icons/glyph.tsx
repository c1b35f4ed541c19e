import {Path, Svg} from '../svg/svg';
import type {GlyphProps} from './glyph.types';

export const Glyph = ({path, size, color, ...props}: GlyphProps) => (
  <Svg viewBox="0 0 256 256" width={size} height={size} fill={color} {...props}>
    <Path d={path} />
  </Svg>
);
