import {createStyleSheet, useStyles} from '@lmco/core-theme';
import {combineTestID} from '@lmco/utils-views';
import {memo} from 'react';
import {View} from 'react-native';
import {Icon} from '../icons/icon';
import {IconNames} from '../icons/names';
import {t} from '../late-texts';
import {motion} from '../motion/motion';
import {PressArea} from '../pressing/press-area';

const STARS = [0, 1, 2, 3, 4];
const SIZE = 32;
const GROWING_MS = 250;

const GrowingView = motion.withStyleTransition(View, ['transform'], GROWING_MS);

/** Grows over the empty star when it is selected, and shrinks when it no longer is. */
export const AnimatedStar = memo(({isActive}: {readonly isActive: boolean}) => {
  const {styles, theme} = useStyles(stylesheet);
  return (
    <GrowingView style={[styles.filled, {transform: [{scale: isActive ? 1 : 0}]}]}>
      <Icon name={IconNames.productCardRating32} size={SIZE} color={theme.colors.text.textAccentRating} />
    </GrowingView>
  );
});

type Props = {
  /** From 1 to 5, or 0 for no rating. */
  readonly rating: number;
  readonly onPress: (score: number) => void;
  readonly testID?: string;
};

/** A rating with five stars that can be pressed. */
export const Rate = memo(({rating, onPress, testID}: Props) => {
  const {styles, theme} = useStyles(stylesheet);
  return (
    <View style={styles.row} role="radiogroup" testID={combineTestID(testID, 'RatingStarContainer')}>
      {STARS.map(star => (
        <PressArea
          key={star}
          role="radio"
          aria-checked={rating === star + 1}
          aria-label={t('accessibility.star', {value: star + 1})}
          drawnHeight={SIZE}
          onPress={() => onPress(star + 1)}
          testID={combineTestID(testID, `RatingStar${star}`)}
        >
          <View style={styles.untouched}>
            <Icon
              name={IconNames.productCardRating32}
              size={SIZE}
              color={theme.colors.surface.surfaceAdditional}
            />
            <AnimatedStar isActive={rating >= star + 1} />
          </View>
        </PressArea>
      ))}
    </View>
  );
});

const stylesheet = createStyleSheet(({components, paddings}) => ({
  row: {...components.row, justifyContent: 'center', gap: paddings.x3},
  untouched: {pointerEvents: 'none'},
  filled: {position: 'absolute', inset: 0},
}));
