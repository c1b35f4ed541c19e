import type {SharedValue} from '@lmco/core-animation/views';
import {createStyleSheet, useStyles} from '@lmco/core-theme';
import {memo} from 'react';
import type {LabelSize} from '../text/lookups';
import {PlainText} from '../text/text-by-style';
import {AnimatedText} from './animated-text';

export interface EdgeValueProps {
  value?: string | number;
  color?: 'primary' | 'secondary';
  size?: Exclude<LabelSize, 'xxs'> | 'xl';
  style?: 'regular' | 'semibold';
  /** Replaces `value` by a shared value. */
  sharedValue?: SharedValue<string | number>;
  additionalPostfixForBoundaryLabels?: string;
}

/** The minimum or maximum at one end of a range. */
export const EdgeValue = memo<EdgeValueProps>(
  ({
    value,
    color = 'primary',
    size = 'xs',
    style = 'regular',
    sharedValue,
    additionalPostfixForBoundaryLabels,
  }) => {
    const {styles} = useStyles(stylesheet, {color, font: `${size === 'xl' ? 'l' : size}-${style}`});
    return sharedValue ? (
      <AnimatedText
        value={sharedValue}
        first={value}
        postfix={additionalPostfixForBoundaryLabels}
        style={[styles.text, styles.moving]}
      />
    ) : (
      <PlainText style={styles.text}>{value}</PlainText>
    );
  },
);

const stylesheet = createStyleSheet(({deprecatedTypography, colors}) => ({
  text: {
    variants: {
      font: {
        'xs-regular': deprecatedTypography.BodyXs,
        'xs-semibold': deprecatedTypography.BodyXsBold,
        's-regular': deprecatedTypography.BodyS,
        's-semibold': deprecatedTypography.BodySBold,
        'm-regular': deprecatedTypography.BodyM,
        'm-semibold': deprecatedTypography.BodyMBold,
        'l-regular': deprecatedTypography.BodyL,
        'l-semibold': deprecatedTypography.BodyLBold,
      },
      color: {primary: {color: colors.text.textPrimary}, secondary: {color: colors.text.textSecondary}},
    },
  },
  /** Gives all digits the same width, so that the text doesn't shift while it changes. */
  moving: {fontVariant: ['tabular-nums'], letterSpacing: -0.42},
}));
