import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {Typography} from '@lmco/dsgn-sstm/views';
import {memo} from 'react';
import {View} from 'react-native';
import {getDaysLabel} from '../quantity';
import {t} from '../texts';

export type StockBarProps = StockOffer & {
  /** A shorter text for rows, which have little room. */
  readonly isSnippet?: boolean;
  readonly testID?: string;
};

export type StockOffer = {
  /** How many are sold at the discount, and how many of them are left. */
  readonly count: number;
  readonly left: number;
  readonly daysLeft?: number | undefined;
  readonly isAdded?: boolean;
};

const getStockText = ({left, isAdded, isSnippet}: Omit<StockBarProps, 'daysLeft'>): string =>
  isAdded ? t('productAdded') : t(isSnippet ? 'snippet.remains' : 'card.remains', {value: left});

const getDaysText = (days: number): string => `${t('card.dot')} ${getDaysLabel(days)}`;

/** The same as the bar, for the label of the card that contains it. */
export const describeStock = ({daysLeft, ...offer}: StockOffer): string =>
  [getStockText(offer), daysLeft && !offer.isAdded ? getDaysLabel(daysLeft) : ''].filter(Boolean).join(', ');

/** How much is left of a discount that is valid only while the stock lasts. */
export const StockBar = memo((props: StockBarProps) => {
  const {count, left, daysLeft, isAdded = false, isSnippet, testID} = props;
  const {styles} = useStyles(stylesheet, {isAdded});
  const share = count > 0 ? Math.min(left / count, 1) : 0;
  return (
    <View style={styles.bar} testID={testID}>
      <View style={styles.texts}>
        <Typography.BodyXs numberOfLines={1} maxFontSizeMultiplier={1} style={styles.text}>
          {getStockText(props)}
        </Typography.BodyXs>
        {daysLeft && !isAdded && !isSnippet ? (
          <Typography.BodyXs numberOfLines={1} maxFontSizeMultiplier={1} style={styles.text}>
            {getDaysText(daysLeft)}
          </Typography.BodyXs>
        ) : null}
      </View>
      <View style={styles.track}>
        <View style={[styles.rest, {width: `${share * 100}%`}]} />
      </View>
    </View>
  );
});

const stylesheet = createStyleSheet(({components, paddings, roundings, colors, deprecatedTypography}) => ({
  bar: {gap: paddings.x1},
  // If the days don't fit next to the other text, they wrap to the next line, which is hidden.
  texts: {
    ...components.hidden,
    flexDirection: 'row',
    flexWrap: 'wrap',
    columnGap: 3,
    height: deprecatedTypography.BodyXs.lineHeight,
  },
  text: {
    color: colors.text.textAccentDiscount,
    variants: {isAdded: {true: {color: colors.text.textSecondary}}},
  },
  track: {
    ...components.hidden,
    height: 2,
    borderRadius: roundings.x1,
    backgroundColor: colors.surface.surfaceSolidSecondary,
  },
  rest: {
    height: 2,
    borderRadius: roundings.x1,
    backgroundColor: colors.text.textAccentDiscount,
    variants: {isAdded: {true: {backgroundColor: colors.text.textTertiary}}},
  },
}));
