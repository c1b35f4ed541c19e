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

export const computeShadowStyle = (style: string): ShadowStyleName => (style === 'hard' ? 'Hard' : 'Soft');

export const computeShadowSize = (size: string) =>
  ({s: ShadowSize.S, m: ShadowSize.M, l: ShadowSize.L})[size] ?? ShadowSize.M;

/** The preset of a component's shadow; an unknown word counts as soft, or as medium. */
export const getComponentShadow = ({style, size}: ComponentShadow) =>
  Shadows[computeShadowStyle(style)][computeShadowSize(size)];

export const useShadowStyle = (shadow?: ShadowPreset) =>
  useMemo(() => (shadow ? Shadows[shadow.style ?? 'Soft'][shadow.size ?? ShadowSize.S] : NONE), [shadow]);
