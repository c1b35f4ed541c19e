import {memo} from 'react';
import {StyleSheet, Text, type TextProps, type TextStyle} from 'react-native';

/** A person's larger system font is followed this far: past it, prices and buttons no longer fit their boxes. */
export const MAX_FONT_SCALE = 1.4;

/** The text that all text views of the kit are built on. */
export const PlainText = (props: TextProps) => <Text maxFontSizeMultiplier={MAX_FONT_SCALE} {...props} />;

/** A text view with a style of its own; the caller's style lies over it. */
export const makeTextView = (own: TextStyle) => {
  const {base} = StyleSheet.create({base: own});
  // Not a `PlainText`: screens hold hundreds of texts, and each view between costs them time.
  return memo<TextProps>(({style, ...props}) => (
    <Text maxFontSizeMultiplier={MAX_FONT_SCALE} {...props} style={style ? [base, style] : base} />
  ));
};

export type TextView = ReturnType<typeof makeTextView>;

export const makeTextViews = <Name extends string>(styles: Record<Name, TextStyle>) =>
  Object.fromEntries(
    Object.entries<TextStyle>(styles).map(([name, style]) => [name, makeTextView(style)]),
  ) as Record<Name, TextView>;
