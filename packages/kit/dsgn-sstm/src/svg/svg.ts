import {elements} from './elements';

export const Svg = elements.Svg;
export const G = elements.G;
export const Path = elements.Path;
export const Circle = elements.Circle;
export const Rect = elements.Rect;
export const Defs = elements.Defs;
export const Mask = elements.Mask;
export const Pattern = elements.Pattern;
