import {DeprecatedColors, lightColors} from '@lmco/core-theme';
import {LightGradients} from './gradients';

/** Tokens of the older kit, which some screens still use. */
export enum ESpacings {
  s0 = 0,
  s2 = 2,
  s4 = 4,
  s8 = 8,
  s10 = 10,
  s12 = 12,
  s16 = 16,
  s18 = 18,
  s24 = 24,
  s28 = 28,
  s32 = 32,
  s36 = 36,
}

export enum ESize {
  s8 = 8,
  s12 = 12,
  s16 = 16,
  s20 = 20,
  s24 = 24,
  s28 = 28,
  s36 = 36,
  s40 = 40,
  s48 = 48,
  s56 = 56,
  s80 = 80,
}

export enum ERounding {
  r4 = 4,
  r8 = 8,
  r12 = 12,
  r16 = 16,
  r24 = 24,
  r100 = 100,
}

const {white, black100, black110, black200, black300, black400, black500, black600} = DeprecatedColors;

export const Colors = {
  white,
  transparent: 'transparent',
  black100,
  black110,
  black200,
  black300,
  black400,
  black500,
  black600,
  surfaceAccent: lightColors.surface.surfaceAccent,
  surfaceAccentGradient: LightGradients.surfaceAccentGradient,
  colorAccentSecondary: DeprecatedColors.colorAccentSecondary,
  notificationError: DeprecatedColors.notificationError,
  textPrimary: lightColors.text.textPrimary,
};
