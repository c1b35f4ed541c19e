/*
 * Formats an amount in roubles and shows it on one line in a chosen font and colour. The
 * formatting is a separate exported function, so that other components can print the same text in
 * their own typography.
 */
import {createStyleSheet, type TextColorToken, useStyles} from '@lmco/core-theme';
import {displayCurrency, formatRoublesWithKopecks, NumberFormatter} from '@lmco/utils-formatters';
import {testProps} from '@lmco/utils-views';
import {memo} from 'react';
import {PlainText} from '../text/text-by-style';

export interface PriceProps {
  /**
   * In roubles, not in kopecks.
   */
  value: number;
  /** Shows the kopecks, if there are any. Otherwise the price is rounded. */
  decimal?: boolean;
  size?: 'xs' | 's' | 'm';
  mode?: 'default' | 'discount' | 'discountVekto' | 'strikethrough';
  /**
   * Overrides the colour that the mode sets. A strikethrough price given a colour keeps its line.
   */
  color?: TextColorToken;
  priceStyle?: 'regular' | 'bold';
  prefixTestID?: string;
}

/**
 * Drops the fraction by rounding, so 99.6 becomes 100.
 */
const WHOLE_ROUBLES = {maximumFractionDigits: 0};

/** "1 234,50 ₽" */
export const formatRoubles = (value: number, hasKopecks: boolean) =>
  hasKopecks
    ? formatRoublesWithKopecks(value)
    : displayCurrency(NumberFormatter.format(value, WHOLE_ROUBLES));

export const Price = memo<PriceProps>(
  ({value, decimal = false, size = 'm', mode = 'default', color, priceStyle = 'regular', prefixTestID}) => {
    // Size and weight form one key: size "s" with "bold" selects "s-bold". The default mode
    // becomes undefined because the stylesheet has no variant for it.
    const {styles, theme} = useStyles(stylesheet, {
      font: `${size}-${priceStyle}`,
      mode: mode === 'default' ? undefined : mode,
    });
    return (
      <PlainText
        {...testProps(prefixTestID, 'price')}
        numberOfLines={1}
        style={[styles.price, color && {color: theme.colors.text[color]}]}
      >
        {formatRoubles(value, decimal)}
      </PlainText>
    );
  },
);

/**
 * A new size needs both a regular and a bold entry here, or its text gets no font.
 */
const stylesheet = createStyleSheet(({deprecatedTypography, colors: {text}}) => ({
  price: {
    variants: {
      font: {
        'xs-regular': deprecatedTypography.BodyXs,
        'xs-bold': deprecatedTypography.BodyXsBold,
        's-regular': deprecatedTypography.BodyS,
        's-bold': deprecatedTypography.BodySBold,
        'm-regular': deprecatedTypography.BodyM,
        'm-bold': deprecatedTypography.BodyMBold,
      },
      mode: {
        discount: {color: text.textAccentDiscount},
        discountVekto: {color: text.textAccentVekto},
        strikethrough: {color: text.textSecondary, textDecorationLine: 'line-through'},
      },
    },
  },
}));
