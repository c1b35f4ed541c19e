import {ShadowSize, type ShadowStyleName, Shadows} from '@lmco/core-theme';
import {useMemo} from 'react';

/** A shadow of the theme by its style and size. */
export interface ShadowPreset {
  style?: ShadowStyleName;
  size?: ShadowSize | keyof typeof ShadowSize;
}

/** A shadow in the format that most components accept. */
export interface ComponentShadow {
  style: 'soft' | 'hard';
  size: 's' | 'm' | 'l';
}

const NONE = {};

export const computeShadowStyle = (style: string): ShadowStyleName => (style === 'hard' ? 'Hard' : 'Soft');

export const computeShadowSize = (size: string) =>
  ({s: ShadowSize.S, m: ShadowSize.M, l: ShadowSize.L})[size] ?? ShadowSize.M;

/** Returns the shadow for a component. An unknown style counts as soft, an unknown size as medium. */
export const getComponentShadow = ({style, size}: ComponentShadow) =>
  Shadows[computeShadowStyle(style)][computeShadowSize(size)];

export const useShadowStyle = (shadow?: ShadowPreset) =>
  useMemo(() => (shadow ? Shadows[shadow.style ?? 'Soft'][shadow.size ?? ShadowSize.S] : NONE), [shadow]);
