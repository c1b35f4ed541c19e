import {createStyleSheet, useStyles} from '@lmco/core-theme';
import {memo} from 'react';
import {View} from 'react-native';
import {PlainText} from '../text/text-by-style';

export interface BadgeTagProps {
  counter?: number;
  size?: 's' | 'm';
  style?: 'discount';
}

const MAX_SHOWN_COUNT = 99;

/** A small number on the corner of another component. */
export const BadgeTag = memo<BadgeTagProps>(({counter = 0, size = 's', style}) => {
  const {styles} = useStyles(stylesheet, {size, style});
  return (
    <View style={styles.tag}>
      <PlainText style={styles.text}>{counter > MAX_SHOWN_COUNT ? `${MAX_SHOWN_COUNT}+` : counter}</PlainText>
    </View>
  );
});

const stylesheet = createStyleSheet(({components, paddings, roundings, deprecatedTypography, colors}) => ({
  tag: {
    ...components.aic,
    justifyContent: 'center',
    backgroundColor: colors.surface.surfaceAccentBlack,
    paddingHorizontal: paddings.x2,
    borderRadius: roundings.Rounded,
    variants: {
      size: {s: {minWidth: 16, minHeight: 16}, m: {minWidth: 20, minHeight: 20}},
      style: {discount: {backgroundColor: colors.surface.surfaceNegative}},
    },
  },
  text: {
    fontVariant: ['tabular-nums'],
    variants: {
      size: {
        s: {...deprecatedTypography.BodyXxsBold, color: colors.text.onDarkTextPrimary},
        m: {...deprecatedTypography.BodyXsBold, color: colors.text.onDarkTextPrimary},
      },
    },
  },
}));
