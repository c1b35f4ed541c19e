import {createStyleSheet, IconNames, useStyles} from '@lmco/dsgn-sstm';
import {Icon, motion, PressArea} from '@lmco/dsgn-sstm/views';
import {combineTestID} from '@lmco/utils-views';
import {memo} from 'react';
import {type StyleProp, View, type ViewStyle} from 'react-native';
import {t} from '../texts';

type StarProps = {readonly isSmallSize?: boolean | undefined};

const getStarIcon = ({isSmallSize = false}: StarProps) =>
  isSmallSize
    ? ({name: IconNames.productCardRating32, size: 32} as const)
    : ({name: IconNames.productCardRating40, size: 40} as const);

const STAR_GROWTH_MS = 250;
const GrowingView = motion.withStyleTransition(View, ['transform'], STAR_GROWTH_MS);

/** The filled star. It grows from its centre when it is selected. */
export const AnimatedStar = ({isActive, isSmallSize}: StarProps & {readonly isActive: boolean}) => {
  const {styles, theme} = useStyles(stylesheet);
  return (
    <GrowingView style={[styles.filled, {transform: [{scale: isActive ? 1 : 0}]}]}>
      <Icon {...getStarIcon({isSmallSize})} color={theme.colors.text.textAccentRating} />
    </GrowingView>
  );
};

/** The empty star below the filled one. */
export const PulsingStar = ({isSmallSize}: StarProps) => {
  const {theme} = useStyles(stylesheet);
  return <Icon {...getStarIcon({isSmallSize})} color={theme.colors.surface.surfaceSolidTertiary} />;
};

export type RateProps = StarProps & {
  readonly rate: number;
  /** Receives the score, counted from 1. */
  readonly onPress: (score: number) => void;
  readonly stars?: number;
  readonly style?: StyleProp<ViewStyle>;
  readonly testID?: string;
};

/** A row of stars to give a rating. */
export const Rate = memo(({rate, onPress, stars = 5, style, testID, isSmallSize}: RateProps) => {
  const {styles} = useStyles(stylesheet);
  const scores = Array.from({length: Math.max(1, stars)}, (_, index) => index + 1);
  return (
    <View
      style={styles.row}
      role="radiogroup"
      aria-label={t('labels.rate')}
      testID={combineTestID(testID, 'RatingStarContainer')}
    >
      {scores.map(score => (
        <PressArea
          key={`RatingStar${score - 1}`}
          role="radio"
          aria-checked={rate === score}
          aria-label={t('accessibility.star', {count: score})}
          onPress={() => onPress(score)}
          style={[styles.star, style]}
          testID={combineTestID(testID, `RatingStar${score - 1}`)}
        >
          <View style={styles.untouched}>
            <PulsingStar isSmallSize={isSmallSize} />
            <AnimatedStar isActive={rate >= score} isSmallSize={isSmallSize} />
          </View>
        </PressArea>
      ))}
    </View>
  );
});

const stylesheet = createStyleSheet(({components, paddings}) => ({
  row: {...components.row, justifyContent: 'center'},
  star: {padding: paddings.x4},
  untouched: {pointerEvents: 'none'},
  filled: {position: 'absolute', inset: 0},
}));
