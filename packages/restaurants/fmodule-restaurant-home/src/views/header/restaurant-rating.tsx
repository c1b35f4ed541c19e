import {createStyleSheet, IconNames, useStyles} from '@lmco/dsgn-sstm';
import {Icon, PressArea, Typography} from '@lmco/dsgn-sstm/views';
import type {RatingViewData} from '@lmco/utils-restaurants';
import {memo} from 'react';
import {View} from 'react-native';
import {t} from '../texts';

export const RATING_HEIGHT = 24;

type Props = {
  readonly rating: RatingViewData;
  /** Without it the rating can't be pressed. */
  readonly onPress?: (() => void) | undefined;
  readonly testID?: string | undefined;
};

/** Rating of the restaurant, and the number of reviews. */
export const RestaurantHeaderRating = memo(({rating, onPress, testID}: Props) => {
  const {styles, theme} = useStyles(stylesheet);
  const {ratingValue, ratingLabel, reviewLabel, doubleGISLabel} = rating;
  const reviews = `${reviewLabel}${doubleGISLabel}`.trim();
  const [first = '', second = ''] = ratingLabel.split(',');
  const label = ratingValue === null ? reviews : `${t('accessibility.rating', {first, second})}, ${reviews}`;
  const content = (
    <>
      <Icon
        name={IconNames.productCardRating16}
        size={16}
        color={ratingValue === null ? theme.colors.text.textTertiary : theme.colors.text.textAccentRating}
      />
      {ratingLabel ? <Typography.BodyMBold>{ratingLabel}</Typography.BodyMBold> : null}
      <Typography.BodyM numberOfLines={1} style={styles.reviews}>
        {reviews}
      </Typography.BodyM>
    </>
  );
  return onPress ? (
    <PressArea
      drawnHeight={RATING_HEIGHT}
      aria-label={`${label}. ${t('accessibility.reviews')}`}
      onPress={onPress}
      testID={testID}
      style={({pressed}) => [styles.rating, pressed && styles.pressed]}
    >
      {content}
    </PressArea>
  ) : (
    <View style={styles.rating} accessible aria-label={label} testID={testID}>
      {content}
    </View>
  );
});

const stylesheet = createStyleSheet(({components, paddings, colors}) => ({
  rating: {...components.rowAI, alignSelf: 'flex-start', gap: paddings.x2, minHeight: RATING_HEIGHT},
  pressed: {opacity: 0.6},
  reviews: {flexShrink: 1, color: colors.text.textTertiary},
}));
