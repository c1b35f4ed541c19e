import {createStyleSheet, useStyles} from '@lmco/core-theme';
import {combineTestID} from '@lmco/utils-views';
import type {ReactNode} from 'react';
import type {TextProps} from 'react-native';
import {type LabelSize, LabelTypoMapper, type LabelWeight} from './lookups';
import {PlainText} from './text-by-style';

export interface LabelProps
  extends Pick<TextProps, 'numberOfLines' | 'ellipsizeMode' | 'accessibilityLabel'> {
  size: LabelSize;
  color?: string;
  children?: ReactNode;
  textStyle?: LabelWeight;
  isUnderlined?: boolean;
  /** Adds a little vertical padding to small sizes, to align them with icons. */
  usePadding?: boolean;
  androidHyphenationFrequency?: TextProps['android_hyphenationFrequency'];
  prefixTestID?: string;
}

export const Label = ({
  size,
  color,
  children,
  textStyle = 'regular',
  isUnderlined = false,
  usePadding = true,
  androidHyphenationFrequency,
  prefixTestID,
  accessibilityLabel,
  ...textProps
}: LabelProps) => {
  const {styles} = useStyles(stylesheet, {isUnderlined, padding: usePadding ? size : undefined});
  return (
    <PlainText
      {...textProps}
      style={[LabelTypoMapper[size][textStyle], color ? {color} : undefined, styles.text]}
      android_hyphenationFrequency={androidHyphenationFrequency}
      accessible
      accessibilityRole="text"
      accessibilityLabel={accessibilityLabel}
      // Without a label, the text itself is read, and a value would repeat it.
      accessibilityValue={accessibilityLabel ? {text: String(children)} : undefined}
      testID={combineTestID(prefixTestID, 'label')}
    >
      {children}
    </PlainText>
  );
};

const stylesheet = createStyleSheet({
  text: {
    variants: {
      isUnderlined: {true: {textDecorationLine: 'underline'}},
      padding: {xxs: {}, xs: {}, s: {paddingVertical: 1}, m: {paddingVertical: 2}, l: {}},
    },
  },
});
