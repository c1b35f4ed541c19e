import {deprecatedTypography, type Theme} from '@lmco/core-theme';
import {useMemo} from 'react';
import type {IconName} from '../icons/names';
import type {IconSizeClass} from '../icons/size';

const {
  BodyXxs,
  BodyXxsBold,
  BodyXs,
  BodyXsBold,
  BodyS,
  BodySBold,
  BodyM,
  BodyMBold,
  BodyL,
  BodyLBold,
  TextXs,
  TextXsBold,
  TextS,
  TextSBold,
  TextM,
  TextMBold,
  TextL,
  TextLBold,
} = deprecatedTypography;

export const LabelTypoMapper = {
  xxs: {regular: BodyXxs, semibold: BodyXxsBold},
  xs: {regular: BodyXs, semibold: BodyXsBold},
  s: {regular: BodyS, semibold: BodySBold},
  m: {regular: BodyM, semibold: BodyMBold},
  l: {regular: BodyL, semibold: BodyLBold},
};

export type LabelSize = keyof typeof LabelTypoMapper;
export type LabelWeight = 'regular' | 'semibold';

export const fontByStyleAndSize = {
  xs: {normal: TextXs, bold: TextXsBold},
  s: {normal: TextS, bold: TextSBold},
  m: {normal: TextM, bold: TextMBold},
  l: {normal: TextL, bold: TextLBold},
};

export const getFontStyle = (size: keyof typeof fontByStyleAndSize, weight: 'normal' | 'bold') =>
  fontByStyleAndSize[size][weight];

/** Returns the text and icon colours of a style by its name. */
export const getColorByStyle = (style: string, text: Theme['colors']['text']) => ({
  color: text.textPrimary,
  iconColor:
    {attention: text.textPrimary, negative: text.textNegative}[style as 'attention' | 'negative'] ??
    text.textTertiary,
});

type DeprecatedTypography = Theme['deprecatedTypography'];

const titleStyles: Record<string, keyof DeprecatedTypography> = {
  lBold: 'TextLBold',
  lNormal: 'TextL',
  mBold: 'TextMBold',
  mNormal: 'TextM',
  sBold: 'TextSBold',
  sNormal: 'TextS',
};

const descriptionStyles: Record<string, keyof DeprecatedTypography> = {
  mBold: 'TextMBold',
  mNormal: 'TextM',
  sBold: 'TextSBold',
  sNormal: 'TextS',
  xsBold: 'TextXsBold',
  xsNormal: 'TextXs',
};

export const useTitleTypoStyle = (theme: Theme, key?: string) =>
  useMemo(() => theme.deprecatedTypography[titleStyles[key ?? ''] ?? 'TextMBold'], [theme, key]);

export const useDescriptionTypoStyle = (theme: Theme, key?: string) =>
  useMemo(() => theme.deprecatedTypography[descriptionStyles[key ?? ''] ?? 'TextM'], [theme, key]);

export interface IconRecord {
  name: IconName;
  size?: IconSizeClass | number;
  color?: string;
}

/** Returns icon props from either a name or an object. */
export const getIconProps = (icon: IconName | IconRecord | undefined, color: string) => {
  if (icon === undefined) return undefined;
  if (typeof icon === 'string') return {name: icon, size: 'm' as const, color};
  return {...icon, color: icon.color ?? color};
};
