import {createStyleSheet, IconNames, useStyles} from '@lmco/dsgn-sstm';
import {Icon} from '@lmco/dsgn-sstm/views';
import {memo} from 'react';
import {View} from 'react-native';

/** From this value on, a rating counts as good. */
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

const stylesheet = createStyleSheet(({paddings, roundings}) => ({
  star: {
    alignItems: 'center',
    justifyContent: 'center',
    width: 20,
    height: 20,
    padding: paddings.x2,
    marginBottom: 1,
    borderRadius: roundings.x16,
  },
}));
