import {ShadowSize, type ShadowStyleName, Shadows} from '@lmco/core-theme';
import {useMemo} from 'react';

/** A shadow by the keys of its preset. */
export interface ShadowPreset {
  style?: ShadowStyleName;
  size?: ShadowSize | keyof typeof ShadowSize;
}

/** A shadow as most components take it. */
export interface ComponentShadow {
  style: 'soft' | 'hard';
  size: 's' | 'm' | 'l';
}

const NONE = {};

/** The preset of a component's shadow; an unknown word counts as soft, or as medium. */
export const getComponentShadow = ({style, size}: ComponentShadow) => {
  const sizes: Record<string, ShadowSize> = {s: ShadowSize.S, m: ShadowSize.M, l: ShadowSize.L};
  return Shadows[style === 'hard' ? 'Hard' : 'Soft'][sizes[size] ?? ShadowSize.M];
};

export const useShadowStyle = (shadow?: ShadowPreset) =>
  useMemo(() => (shadow ? Shadows[shadow.style ?? 'Soft'][shadow.size ?? ShadowSize.S] : NONE), [shadow]);
