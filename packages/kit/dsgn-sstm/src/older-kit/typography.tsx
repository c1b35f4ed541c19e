import {deprecatedTypography, LightColors, typography} from '@lmco/core-theme';
import type {ComponentType} from 'react';
import {StyleSheet, type TextProps, type TextStyle} from 'react-native';
import {makeTextViews} from '../text/text-by-style';

type SpacingField = Extract<keyof TextStyle, `margin${string}` | `padding${string}`>;

export interface OlderTextProps extends TextProps, Pick<TextStyle, SpacingField> {
  color?: string;
  textAlign?: TextStyle['textAlign'];
  flexShrink?: number;
  lineHeight?: number | null;
}

const isSpacing = (name: string) => /^(margin|padding)/.test(name);

const addStyleProps = (View: ComponentType<TextProps>) => (props: OlderTextProps) => {
  const {color = LightColors.textPrimary, textAlign = 'left', flexShrink, lineHeight, style, ...rest} = props;
  const entries = Object.entries(rest);
  const own = {
    color,
    textAlign,
    ...(flexShrink === undefined ? {} : {flexShrink}),
    ...(lineHeight == null ? {} : {lineHeight}),
    ...Object.fromEntries(entries.filter(([name]) => isSpacing(name))),
  };
  const textProps = Object.fromEntries(entries.filter(([name]) => !isSpacing(name)));
  return <View {...textProps} style={StyleSheet.compose(own, style)} />;
};

/** Adds the older kit's properties for colour, alignment and spacing to text components. */
export const enhanceTypography = <Name extends string>(views: Record<Name, ComponentType<TextProps>>) =>
  Object.fromEntries(
    Object.entries<ComponentType<TextProps>>(views).map(([name, view]) => [name, addStyleProps(view)]),
  ) as Record<Name, ComponentType<OlderTextProps>>;

export const OlderTypography = enhanceTypography(
  makeTextViews({
    Body: deprecatedTypography.BodyM,
    BodySemibold: deprecatedTypography.BodyMBold,
    BodyXsBold: deprecatedTypography.BodyXsBold,
    Caption: deprecatedTypography.BodyXs,
    Footnote: deprecatedTypography.BodyS,
    Title1: typography.H2Bold,
    Title2: typography.H3Bold,
    Headline: deprecatedTypography.TextL,
    HeadlineSemibold: typography.H5Bold,
    TextS: deprecatedTypography.TextS,
  }),
);

export const createFontStyle = (fontSize: number, lineHeight: number) => ({fontSize, lineHeight});
