import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {ButtonDefault, ButtonText, Typography} from '@lmco/dsgn-sstm/views';
import {combineTestID} from '@lmco/utils-views';
import {Seen} from '@lmco/utils-views/views';
import {memo} from 'react';
import {View} from 'react-native';
import type {ProductFeedbackBlockPlace} from '../ids';
import type {Msg} from '../messages';
import {actualFeedbackMsgs, msgs} from '../messages';
import type {State} from '../state';
import {t} from '../texts';
import {isMulticard} from '../view-data';
import {Rate} from './rate';
import {Review} from './review';

type BlockedProps = {readonly onOpenReviewPoliciesPress: () => void; readonly testID?: string};

/** Says that the moderators have rejected the review. */
export const BlockedReviewSection = ({onOpenReviewPoliciesPress, testID}: BlockedProps) => {
  const {styles} = useStyles(stylesheet);
  return (
    <View style={styles.blocked} testID={combineTestID(testID, 'RejectedCommentBlock')}>
      <Typography.BodyM>{t('blockedReview.text')}</Typography.BodyM>
      <ButtonText
        size="s"
        enableLeftPadding={false}
        title={t('blockedReview.reviewPoliciesButtonText')}
        onPress={onOpenReviewPoliciesPress}
      />
    </View>
  );
};

export type OwnReviewOrStarsProps = {
  readonly state: State;
  readonly place: ProductFeedbackBlockPlace;
  readonly dispatch: (message: Msg) => void;
  readonly onScorePress: (score: number) => void;
  readonly testID?: string;
};

/**
 * The customer's review, or the stars to start one. Render it only if the customer has a review or may write
 * one.
 */
export const OwnReviewOrStars = memo(
  ({state, place, dispatch, onScorePress, testID}: OwnReviewOrStarsProps) => {
    const {styles} = useStyles(stylesheet);
    const {own, canWriteReview = false, deletableReviewId} = state.shown ?? {};
    const {isSpgProductStack} = state.commonState;
    const {isFormOpening, score} = state.createFeedbackState;
    const isGrouped = isMulticard(state.product);
    const see = () => {
      const seen = {place, isMulticard: isGrouped, isSpgProductStack};
      dispatch(msgs.ACTUAL_FEEDBACK_MSG({subMsg: actualFeedbackMsgs.ON_RENDERED(seen)}));
    };
    if (own) {
      const note = own.isInReview ? t('labels.inReview') : own.isBlocked ? t('labels.blocked') : undefined;
      return (
        <Seen onSeen={see}>
          <Review review={own} title={t('labels.own')} note={note}>
            {own.isBlocked ? (
              <BlockedReviewSection
                onOpenReviewPoliciesPress={() => dispatch(msgs.OPEN_REVIEW_POLICIES())}
                testID={testID}
              />
            ) : null}
            <View style={styles.buttons}>
              {canWriteReview ? (
                <ButtonDefault
                  size="s"
                  title={t('labels.write')}
                  isLoading={isFormOpening}
                  onPress={() => dispatch(msgs.leaveReview({place}))}
                  prefixTestID={combineTestID(testID, 'LeaveReview')}
                />
              ) : null}
              {deletableReviewId !== undefined ? (
                <ButtonDefault
                  size="s"
                  buttonStyle="secondary"
                  title={t('labels.remove')}
                  isLoading={state.deleteFeedbackState.type === 'LOADING'}
                  onPress={() => dispatch(msgs.removeReview())}
                  prefixTestID={combineTestID(testID, 'RemoveReview')}
                />
              ) : null}
            </View>
          </Review>
        </Seen>
      );
    }
    return (
      <View>
        <Typography.H4Bold style={styles.question}>{t('labels.rate')}</Typography.H4Bold>
        <Rate rate={isFormOpening ? score : 0} onPress={onScorePress} testID={testID} />
      </View>
    );
  },
);

const stylesheet = createStyleSheet(({components, paddings, colors, roundings}) => ({
  question: {textAlign: 'center', marginBottom: paddings.x2},
  buttons: {...components.row, gap: paddings.x4, marginTop: paddings.x6},
  blocked: {
    gap: paddings.x2,
    marginTop: paddings.x6,
    padding: paddings.x6,
    borderRadius: roundings.x6,
    backgroundColor: colors.surface.surfaceSolidSecondary,
  },
}));
