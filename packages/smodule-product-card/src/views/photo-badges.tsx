/*
 * Draws up to two pills in a fragment, without a container, so the parent lays them out. The
 * discount number alone decides on the first pill and the two flags on the second, so a product
 * can have both, one or none.
 */
import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {Typography} from '@lmco/dsgn-sstm/views';
import {View} from 'react-native';
import {t} from '../texts';

export type PhotoBadgesProps = {
  /** In whole percent; 0 has no badge. */
  readonly discountPercent: number;
  /** The photo is blurred until the age is confirmed. */
  readonly isForAdults?: boolean;
  /**
   * Shares one pill with `isForAdults`, which wins: with both set, only the text for adults shows.
   */
  readonly isPrescriptionDrug?: boolean;
};

/** What a photo says of its product: an ink pill and a white one. */
export const PhotoBadges = (props: PhotoBadgesProps) => {
  const {discountPercent, isForAdults = false, isPrescriptionDrug = false} = props;
  const {styles} = useStyles(stylesheet);
  return (
    <>
      {discountPercent > 0 ? (
        <View style={styles.discount}>
          <Typography.BodySBold style={styles.onInk}>
            {t('discount', {discount: discountPercent})}
          </Typography.BodySBold>
        </View>
      ) : null}
      {isForAdults || isPrescriptionDrug ? (
        <View style={styles.white}>
          <Typography.BodyXsBold>{t(isForAdults ? 'forAdults' : 'byPrescription')}</Typography.BodyXsBold>
        </View>
      ) : null}
    </>
  );
};

/**
 * The ink is the primary text colour used as a background, so the words on it take the inverse
 * colour; in the same one they would vanish.
 */
const stylesheet = createStyleSheet(({paddings, roundings, colors: {surface, text}}) => ({
  discount: {
    paddingVertical: 1,
    paddingHorizontal: paddings.x3,
    borderRadius: roundings.Rounded,
    backgroundColor: text.textPrimary,
  },
  onInk: {color: text.inverseTextPrimary},
  white: {
    paddingVertical: 1,
    paddingHorizontal: paddings.x3,
    borderRadius: roundings.Rounded,
    backgroundColor: surface.surfacePrimary,
  },
}));
