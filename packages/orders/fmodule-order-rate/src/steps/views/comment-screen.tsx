import {createStyleSheet, IconNames, useStyles} from '@lmco/dsgn-sstm';
import {LockWhileSaving} from '@lmco/dsgn-sstm/views';
import type {BoundScreenProps} from '@lmco/smodule-navigation/views';
import {connectToRoute} from '@lmco/smodule-navigation/views';
import {View} from 'react-native';
import orderRatingPurchase from '../../../assets/order-rating-purchase.webp';
import {COMMENT_RATING_SCREEN} from '../../ids';
import type {ReviewIssue} from '../../server';
import {isFromRestaurant} from '../../server';
import {t} from '../../texts';
import {CheckboxCallMe} from '../../views/checkbox-call-me';
import {FeedbackComment} from '../../views/feedback-comment';
import {RatingCard} from '../../views/rating-card';
import {ScoreSection} from '../../views/score-section';
import {usePreloadedTips} from '../../views/use-preloaded-tips';
import {useGetFeedback} from '../hooks';
import type {Msg} from '../messages';
import {msgs} from '../messages';
import {moduleDefinition} from '../module';
import type {State} from '../state';
import {hasUnsentChanges, scoreOf} from '../state';
import {StepPage} from './step-page';

export {t} from '../../texts';

const NO_ISSUES: readonly ReviewIssue[] = [];

const CommentView = ({state, dispatch}: BoundScreenProps<State, Msg>) => {
  const {styles, theme} = useStyles(stylesheet);
  usePreloadedTips();
  const {data} = state;
  const hasDishes = data.reviewableShipment !== null && isFromRestaurant(data.reviewableShipment);
  const scores = {assembly: scoreOf(data.assemblyRate), shipping: scoreOf(data.shippingRate)};
  // The part with the lower score is the one to write about.
  const worst = Math.min(...Object.values(scores).filter(score => score > 0));
  const feedback = useGetFeedback(Number.isFinite(worst) ? worst : null, NO_ISSUES, 'assembly');
  const renderScore = (kind: keyof typeof scores) =>
    scores[kind] > 0 ? (
      <ScoreSection
        iconName={IconNames.productCardRating16}
        iconColor={theme.colors.text.textAccentRating}
        value={scores[kind]}
        text={t(`scores.${kind === 'assembly' && hasDishes ? 'dishes' : kind}`)}
      />
    ) : null;
  return (
    <StepPage
      testID={COMMENT_RATING_SCREEN}
      onBack={() => dispatch(msgs.BACK_PRESSED())}
      onClose={() => dispatch(msgs.CLOSE_PRESSED())}
      // A rating that is being sent will be saved even if the customer leaves.
      hasUnsentInput={!data.isSaving && hasUnsentChanges(state)}
      button={{
        title: t('send'),
        isLoading: data.isSaving ?? false,
        onPress: () => dispatch(msgs.SEND_PRESSED()),
      }}
    >
      <RatingCard image={orderRatingPurchase} title={t('comment')}>
        <View style={styles.answer}>
          <View style={styles.scores}>
            {renderScore('assembly')}
            {renderScore('shipping')}
          </View>
          <LockWhileSaving isSaving={data.isSaving ?? false}>
            <FeedbackComment
              value={data.comment}
              placeholder={feedback?.comment ?? t('comment')}
              onChange={text => dispatch(msgs.COMMENT_CHANGED(text))}
              testID="ReviewComment"
            />
            {data.isShowCallMeCheckboxEnabled ? (
              <CheckboxCallMe
                value={data.callMeCheckBoxValue}
                onPressCheckboxCallMe={() => dispatch(msgs.CALL_ME_PRESSED())}
              />
            ) : null}
          </LockWhileSaving>
        </View>
      </RatingCard>
    </StepPage>
  );
};

export const ReviewCommentScreen = connectToRoute(moduleDefinition, CommentView);

const stylesheet = createStyleSheet(({components, paddings}) => ({
  answer: {gap: paddings.x8},
  scores: {...components.row, justifyContent: 'center', gap: paddings.x16},
}));
