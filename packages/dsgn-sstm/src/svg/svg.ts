import {elements} from './elements';

export const {Svg, G, Path, Circle, Rect, Defs, Mask, ClipPath, Pattern, LinearGradient, Stop} = elements;
