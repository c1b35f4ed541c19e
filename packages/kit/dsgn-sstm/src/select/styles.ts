import type {Theme} from '@lmco/core-theme';

export type SelectTextStyle = 'semibold' | 'regular';

/** Returns the text style of a select field's value. */
export const computeTypoStyle = ({deprecatedTypography}: Theme, textStyle?: SelectTextStyle) =>
  textStyle === 'semibold' ? deprecatedTypography.TextMBold : deprecatedTypography.TextM;

const illustrationTokens = {
  primary: 'textPrimary',
  secondary: 'textSecondary',
  tertiary: 'textTertiary',
  accentDiscount: 'textAccentDiscount',
  textAccentVekto: 'textAccentVekto',
} as const;

export type IllustrationColor = keyof typeof illustrationTokens;

export const computeIllustrationColor = (textColors: Theme['colors']['text'], color?: IllustrationColor) =>
  textColors[illustrationTokens[color ?? 'primary'] ?? 'textPrimary'];
