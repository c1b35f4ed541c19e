import {EPaddings, type Theme, useStyles} from '@lmco/core-theme';

export const BUTTON_TEXT_SIZE = {xs: 24, s: 32, m: 40, l: 48};

/** The opacity of a disabled text button's title and icon. */
export const DISABLED_TRANSPARENCY = 0.48;

/** How much the colour of a text button changes when it is pressed. Negative values make it darker. */
export const BLUE_STRATEGY_PRESSED = {accent: -8, primary: -8, white: -8, negative: -8, secondary: -12};

export type ButtonTextSize = keyof typeof BUTTON_TEXT_SIZE;
export type ButtonTextStyle = keyof typeof BLUE_STRATEGY_PRESSED;

const colorTokens: Record<ButtonTextStyle, keyof Theme['colors']['text']> = {
  primary: 'textPrimary',
  negative: 'textNegative',
  white: 'onDarkTextPrimary',
  accent: 'onDarkTextAccentVekto',
  secondary: 'textTertiary',
};

export const useButtonColor = (style: ButtonTextStyle) => {
  const {theme} = useStyles();
  if (!Object.hasOwn(colorTokens, style)) throw new Error(`Style ${style} doesnt support`);
  return theme.colors.text[colorTokens[style]];
};

/** Returns the space between the icon and the title. */
export const computeIconSpacing = (size: ButtonTextSize) =>
  size === 'xs' || size === 's' ? EPaddings.x3 : EPaddings.x4;

/** Returns the padding on the icon's side. */
export const getContainerIconPadding = (
  size: ButtonTextSize,
  hasTitle: boolean,
  paddings: Theme['paddings'],
) => {
  if (!hasTitle) return paddings.x0;
  return size === 's' ? paddings.x4 : paddings.x6;
};

/** Style variants that set the padding of one side by the button's size. "0" removes the padding. */
export const generateContainerPaddingVariants = <Side extends 'paddingLeft' | 'paddingRight'>(
  side: Side,
  {paddings}: Theme,
) => {
  const pad = (points: number) => ({[side]: points}) as Record<Side, number>;
  return {
    '0': pad(0),
    xs: pad(paddings.x4),
    s: pad(paddings.x6),
    m: pad(paddings.x6),
    l: pad(paddings.x8),
    default: pad(paddings.x6),
  };
};

/** Returns the title's style. The vertical padding aligns the text with an icon. */
export const computeTypoStyle = (
  {typography, paddings}: Pick<Theme, 'typography' | 'paddings'>,
  color: string,
  size: ButtonTextSize = 'm',
  textStyle: 'regular' | 'bold' = 'regular',
) => {
  const isRegular = textStyle === 'regular';
  switch (size) {
    case 'xs':
      return {...(isRegular ? typography.BodyS : typography.BodySBold), color};
    case 's':
      return {...(isRegular ? typography.BodyM : typography.BodyMBold), color, paddingVertical: 1};
    case 'l':
      return {...(isRegular ? typography.BodyL : typography.BodyLBold), color};
    default:
      return {...(isRegular ? typography.BodyM : typography.BodyMBold), color, paddingVertical: paddings.x1};
  }
};
