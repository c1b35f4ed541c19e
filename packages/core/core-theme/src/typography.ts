import {StyleSheet} from 'react-native';
import {faces} from './faces';
import type {Face} from './faces.types';
import {lightColors} from './palette';

export interface TextStyleRecord extends Face {
  fontSize: number;
  lineHeight: number;
  letterSpacing?: number;
  color: string;
}

const color = lightColors.text.textPrimary;
const text = (fontSize: number, lineHeight: number): TextStyleRecord => ({
  ...faces.regular,
  fontSize,
  lineHeight,
  color,
});
/** Large text gets tighter letter spacing, because headings look too loose otherwise. */
const bold = (fontSize: number, lineHeight: number): TextStyleRecord => ({
  ...faces.semibold,
  fontSize,
  lineHeight,
  ...(fontSize >= 20 ? {letterSpacing: -0.01 * fontSize} : {}),
  color,
});

const body = {
  BodyL: text(16, 24),
  BodyLBold: bold(16, 24),
  BodyM: text(15, 20),
  BodyMBold: bold(15, 20),
  BodyS: text(13, 16),
  BodySBold: bold(13, 16),
};

// Created with `StyleSheet.create`, so that browsers use CSS classes for them.
export const typography = StyleSheet.create({
  Display1: bold(32, 38),
  H2Bold: bold(28, 34),
  H3Bold: bold(24, 32),
  H4Bold: bold(20, 26),
  H5Bold: bold(17, 20),
  ...body,
});

/** Typography names of the older design, mapped to the current sizes. */
export const deprecatedTypography = StyleSheet.create({
  H2Bold: typography.H2Bold,
  H3Bold: typography.H3Bold,
  H4Bold: typography.H4Bold,
  H5: typography.H5Bold,
  ...body,
  BodyXs: text(12, 16),
  BodyXsBold: bold(12, 16),
  BodyXxs: text(10, 12),
  BodyXxsBold: bold(10, 12),
  TextL: body.BodyL,
  TextLBold: body.BodyLBold,
  TextM: body.BodyM,
  TextMBold: body.BodyMBold,
  TextS: body.BodyS,
  TextSBold: body.BodySBold,
  TextXs: text(12, 16),
  TextXsBold: bold(12, 16),
});
