import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {IconWithNumber} from '@lmco/dsgn-sstm/views';
import {NumberFormatter} from '@lmco/utils-formatters';
import {combineTestID} from '@lmco/utils-views';
import {memo} from 'react';
import {View} from 'react-native';
import {RatingLine} from '../views/rating-line';

/** Formatted by whoever passes it. */
type Value = string | number | null | undefined;

const toText = (value: Value) => (value ? String(value) : undefined);

const BEST = 5;
const ONE_DIGIT = {minimumFractionDigits: 1, maximumFractionDigits: 1};

/** The score alone, on its own ground. */
export const Rating = memo(({score}: {readonly score: number}) => {
  const {styles} = useStyles(stylesheet);
  const shown = Math.min(Math.max(score, 0), BEST);
  return shown ? (
    <RatingLine score={NumberFormatter.format(shown, ONE_DIGIT)} style={[styles.pill, styles.start]} />
  ) : null;
});

export type ProductRatingBadgeProps = {
  readonly rating: Value;
  readonly commentsCount?: Value;
  /** A large card says it elsewhere, and a small one has no room for the count. */
  readonly productCardSize?: 's' | 'm' | 'lg' | undefined;
  /** Lies in the photo's upper left corner. */
  readonly isOnPhoto?: boolean;
  readonly testID?: string;
};

/** The score, and how many wrote about it; nothing for goods that nobody has rated. */
export const ProductRatingBadge = memo((props: ProductRatingBadgeProps) => {
  const {rating, commentsCount, productCardSize, isOnPhoto = false, testID} = props;
  const {styles} = useStyles(stylesheet);
  const score = toText(rating);
  return score && productCardSize !== 'lg' ? (
    <View
      testID={combineTestID(testID, 'ProductRatingBadge')}
      style={isOnPhoto ? styles.corner : styles.start}
    >
      <RatingLine
        score={score}
        commentCount={productCardSize === 's' ? undefined : toText(commentsCount)}
        style={[styles.pill, isOnPhoto && styles.white]}
      />
    </View>
  ) : null;
});

export type MiniRatingComponentProps = {
  readonly rating: string | number;
  readonly feedbackCount?: Value;
  readonly testID?: string;
};

/** The score and the number of reviews, each with its icon. */
export const MiniRatingComponent = ({rating, feedbackCount, testID}: MiniRatingComponentProps) => (
  <View testID={combineTestID(testID, 'ProductRatingBadge')} style={useStyles(stylesheet).styles.mini}>
    <IconWithNumber icon="star" value={rating} />
    <IconWithNumber icon="review" value={toText(feedbackCount) ?? '0'} withMargin />
  </View>
);

const stylesheet = createStyleSheet(({components, paddings, roundings, colors: {surface}}) => ({
  start: {alignSelf: 'flex-start'},
  pill: {
    height: 24,
    paddingLeft: paddings.x2,
    paddingRight: paddings.x3,
    borderRadius: roundings.x4,
    backgroundColor: surface.surfaceSolidSecondary,
  },
  white: {backgroundColor: surface.surfacePrimary},
  corner: {position: 'absolute', top: 0, left: 0},
  mini: {...components.rowAI, paddingVertical: paddings.x2, paddingRight: paddings.x1},
}));
