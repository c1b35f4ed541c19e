import {createStyleSheet, useStyles} from '@lmco/core-theme';
import {memo} from 'react';
import {View} from 'react-native';
import {Icon} from '../icons/icon';
import {IconNames} from '../icons/names';
import {t} from '../late-texts';

export interface RatingBarProps {
  value: number;
}

const stars = [0, 1, 2, 3, 4];

/** A rating with five stars. Fractions are rounded up to a whole star. */
export const RatingBar = memo<RatingBarProps>(({value}) => {
  const {styles, theme} = useStyles(stylesheet);
  const {surfaceBadgeOrange, surfaceSolidTertiary} = theme.colors.surface;
  return (
    <View style={styles.row} role="img" accessible aria-label={t('accessibility.rating', {value})}>
      {stars.map(star => (
        <Icon
          key={star}
          name={IconNames.productCardRating16}
          size={16}
          color={star < value ? surfaceBadgeOrange : surfaceSolidTertiary}
          style={styles.star}
        />
      ))}
    </View>
  );
});

const stylesheet = createStyleSheet(({components, paddings}) => ({
  row: components.row,
  star: {marginRight: paddings.x2},
}));
