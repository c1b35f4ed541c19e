export enum ShadowSize {
  S = 'S',
  M = 'M',
  L = 'L',
}

export type ShadowStyleName = 'Soft' | 'Hard';

/** Vertical offset and blur in points, and the opacity of a soft shadow. */
const shapes = {
  [ShadowSize.S]: {y: 2, blur: 8, alpha: 0.08},
  [ShadowSize.M]: {y: 4, blur: 16, alpha: 0.1},
  [ShadowSize.L]: {y: 8, blur: 24, alpha: 0.12},
};

/** Returns a shadow with a part of its strength, for headers whose shadow appears while scrolling. */
export const shadowAt = (style: ShadowStyleName, size: ShadowSize, strength: number): string => {
  'worklet';
  const {y, blur, alpha} = shapes[size];
  return `0px ${y}px ${blur}px rgba(36, 40, 43, ${alpha * (style === 'Hard' ? 2 : 1) * strength})`;
};

const family = (style: ShadowStyleName) => ({
  [ShadowSize.S]: {boxShadow: shadowAt(style, ShadowSize.S, 1)},
  [ShadowSize.M]: {boxShadow: shadowAt(style, ShadowSize.M, 1)},
  [ShadowSize.L]: {boxShadow: shadowAt(style, ShadowSize.L, 1)},
});

export const Shadows = {Soft: family('Soft'), Hard: family('Hard')};
