import {EPaddings, ERoundings, type Theme} from '@lmco/core-theme';
import type {IconName} from '../icons/names';
import type {IconRecord} from '../text/lookups';
import {TextColorName} from '../tokens/names';

export type LineSize = 's' | 'm' | 'l';
export type LineTextKind = 'title' | 'subtitle' | 'description' | 'rightText';
export type LineTextStyle = 'regular' | 'semibold';

export type LineText =
  | string
  | {
      text: string;
      style?: LineTextStyle;
      color?: string;
      /** Passed by some screens but ignored, because all texts use the row's size. */
      size?: string;
      textStyle?: string;
    };

export const BASE_TEXT_COLOR_BY_TYPE = {
  title: TextColorName.textPrimary,
  subtitle: TextColorName.textSecondary,
  description: TextColorName.textSecondary,
  rightText: TextColorName.textPrimary,
} satisfies Record<LineTextKind, string>;

export const BASE_TEXT_STYLE_BY_TYPE: Record<LineTextKind, LineTextStyle> = {
  title: 'regular',
  subtitle: 'regular',
  description: 'regular',
  rightText: 'regular',
};

const largeText = {
  s: {regular: 'BodyM', semibold: 'BodyMBold'},
  m: {regular: 'BodyL', semibold: 'BodyLBold'},
  // This size has only a bold weight.
  l: {regular: 'H5Bold', semibold: 'H5Bold'},
} as const;

const small = {
  s: {regular: 'BodyS', semibold: 'BodySBold'},
  m: {regular: 'BodyM', semibold: 'BodyMBold'},
  l: {regular: 'BodyL', semibold: 'BodyLBold'},
} as const;

export const BASE_TYPOGRAPHY_BY_ELEMENT_SIZE = {
  title: largeText,
  subtitle: largeText,
  description: small,
  rightText: small,
};

export const BASE_BANNER_STYLE = {
  paddingVertical: EPaddings.x4,
  paddingHorizontal: EPaddings.x6,
  borderRadius: ERoundings.x6,
};

export const getIconProps = (icon: IconName | IconRecord | undefined, theme: Theme) => {
  const color = theme.colors.text.textPrimary;
  if (icon === undefined) return undefined;
  return typeof icon === 'string'
    ? {name: icon, size: 'l' as const, color}
    : {...icon, color: icon.color ?? color};
};

export const getLabelProps = (
  label: LineText | undefined,
  size: LineSize,
  kind: LineTextKind,
  {typography, colors}: Theme,
) => {
  if (!label) return undefined;
  const record = typeof label === 'string' ? {text: label} : label;
  const {text, style = BASE_TEXT_STYLE_BY_TYPE[kind], color} = record;
  return {
    text,
    style: {
      ...typography[BASE_TYPOGRAPHY_BY_ELEMENT_SIZE[kind][size][style]],
      color: color ?? colors.text[BASE_TEXT_COLOR_BY_TYPE[kind]],
    },
  };
};

export const getContainerPropsByStyle = (
  componentStyle: 'default' | 'banner' | undefined,
  theme: Theme,
  backgroundColor?: string,
) =>
  componentStyle === 'banner'
    ? {backgroundColor: backgroundColor ?? theme.colors.surface.surfaceSolidSecondary, ...BASE_BANNER_STYLE}
    : {backgroundColor};
