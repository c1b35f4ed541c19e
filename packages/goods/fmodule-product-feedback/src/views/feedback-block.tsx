import {useSpawnedModule} from '@lmco/core-runtime/views';
import {PageBlock} from '@lmco/dsgn-sstm/views';
import {memo, useCallback} from 'react';
import {ProductFeedbackBlockPlace} from '../ids';
import type {Msg} from '../messages';
import {createFeedbackMsgs, makeCreateFeedbackMsg} from '../messages';
import type {State} from '../state';
import {OwnReviewOrStars} from './own-review';

const place = ProductFeedbackBlockPlace.ProductCardBottom;

/** On the product screen: the customer's review, or the stars to start one. */
export const ProductFeedbackBlock = memo(({instanceID}: {readonly instanceID: string}) => {
  const [state, dispatch] = useSpawnedModule<State | undefined, Msg>(instanceID);
  const open = useCallback(
    (score: number) => dispatch(makeCreateFeedbackMsg(createFeedbackMsgs.OPEN_FEEDBACK_FORM({score, place}))),
    [dispatch],
  );
  if (!state?.shown?.own && !state?.shown?.canWriteReview) return null;
  return (
    <PageBlock testID="ProductFeedback">
      <OwnReviewOrStars
        state={state}
        place={place}
        dispatch={dispatch}
        onScorePress={open}
        testID="ProductFeedback"
      />
    </PageBlock>
  );
});
