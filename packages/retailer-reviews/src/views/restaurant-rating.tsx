import type {BoundProps} from '@lmco/core-runtime/views';
import {connect, useDisposeOnUnmountHandler} from '@lmco/core-runtime/views';
import {createStyleSheet, IconNames, useStyles} from '@lmco/dsgn-sstm';
import {Icon, PressArea} from '@lmco/dsgn-sstm/views';
import {RetailerRating} from '@lmco/smodule-stores/views';
import {getRetailerRatingData} from '../labels';
import type {RatingFlags, RatingMsg, RatingState} from '../rating';
import {ratingDefinition, ratingMsgs} from '../rating';
import {t} from '../texts';

const Rating = ({state: {rating, isReviewsEnabled}, dispatch}: BoundProps<RatingState, RatingMsg>) => {
  const {styles, theme} = useStyles(stylesheet);
  const labels = getRetailerRatingData(rating);
  if (!rating || !labels) return null;
  const {ratingLabel = '', reviewLabel} = labels;
  const shown = <RetailerRating ratingData={{ratingValue: rating.value, ratingLabel, reviewLabel}} />;
  if (!isReviewsEnabled) return shown;
  return (
    <PressArea
      style={styles.row}
      drawnHeight={24}
      aria-label={t('accessibility.open', {ratingLabel, reviewLabel})}
      onPress={() => dispatch(ratingMsgs.ratingPressed())}
      testID="RestaurantRating"
    >
      {shown}
      <Icon name={IconNames.chevronsChevronRight16} size={16} color={theme.colors.text.textTertiary} />
    </PressArea>
  );
};
const Connected = connect(ratingDefinition, Rating);

/** Leads to what guests say. */
export const RestaurantRating = (flags: RatingFlags) => {
  const {addOnDisposeCallback} = useDisposeOnUnmountHandler();
  return <Connected flags={flags} addOnDisposeCallback={addOnDisposeCallback} />;
};

const stylesheet = createStyleSheet(({components, paddings}) => ({
  row: {...components.rowAI, alignSelf: 'flex-start', gap: paddings.x1},
}));
