import {createStyleSheet, IconNames, useStyles} from '@lmco/dsgn-sstm';
import {Icon, Typography} from '@lmco/dsgn-sstm/views';
import {memo} from 'react';
import {View} from 'react-native';

/** From here on a rating is a good one. */
const GOOD_RATING = 4;

type StarProps = {readonly value?: number | null | undefined; readonly size?: 12 | 16};

export const RatingStar = memo(({value, size = 12}: StarProps) => {
  const {styles, theme} = useStyles(stylesheet);
  const {textAccentRating, textTertiary} = theme.colors.text;
  return (
    <View style={styles.star} testID="RatingStarIcon">
      <Icon
        name={size === 16 ? IconNames.productCardRating16 : IconNames.productCardRating12}
        size={size}
        color={(value ?? 0) >= GOOD_RATING ? textAccentRating : textTertiary}
      />
    </View>
  );
});

type Rating = {
  readonly ratingValue: number;
  /** "4,8" */
  readonly ratingLabel: string;
  /** "120 отзывов" */
  readonly reviewLabel: string;
};

/** How a retailer is rated, and by how many. */
export const RetailerRating = memo(({ratingData}: {readonly ratingData: Rating}) => {
  const {styles} = useStyles(stylesheet);
  const {ratingValue, ratingLabel, reviewLabel} = ratingData;
  return (
    <View style={styles.row} testID="RestaurantRatingView">
      <RatingStar value={ratingValue} />
      <Typography.BodyM style={styles.label} testID="RatingLabel">
        {ratingLabel}
      </Typography.BodyM>
      <View style={styles.dot} />
      <Typography.BodyM style={styles.quiet}>{reviewLabel}</Typography.BodyM>
    </View>
  );
});

const stylesheet = createStyleSheet(({colors, components, paddings, roundings}) => ({
  row: components.rowAI,
  star: {
    alignItems: 'center',
    justifyContent: 'center',
    width: 20,
    height: 20,
    padding: paddings.x2,
    marginBottom: 1,
    borderRadius: roundings.x16,
  },
  label: {marginLeft: paddings.x2},
  dot: {
    width: 4,
    height: 4,
    marginHorizontal: paddings.x3,
    borderRadius: 2,
    backgroundColor: colors.text.textTertiary,
  },
  quiet: {color: colors.text.textSecondary},
}));
