import {regEffect} from '@lmco/core-runtime';
import {loadInAppReview} from '@lmco/smodule-in-app-review';
import {effects} from './ids';
import {makeNativeReviewResultReceivedMsg} from './messages';

regEffect(effects.LaunchNativeReview, async (_, dispatch) => {
  const hasAsked = await loadInAppReview().then(
    review => review.requestReview(),
    () => false,
  );
  dispatch(makeNativeReviewResultReceivedMsg(hasAsked));
});
