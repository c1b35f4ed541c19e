import {Path, Svg} from '../svg/svg';
import type {DrawGlyph} from './glyph.types';

export const drawGlyph: DrawGlyph = ({path, size, color, ...props}) => (
  <Svg viewBox="0 0 256 256" width={size} height={size} fill={color} {...props}>
    <Path d={path} />
  </Svg>
);
