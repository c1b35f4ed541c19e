import type {Effects, Update} from '@lmco/core-runtime';
import {pair} from '@lmco/core-runtime';
import {getErrorMergeAdditionalOrder} from '@lmco/smodule-additional-order';
import {publicAnalyticsApi} from '@lmco/smodule-analytics';
import type {State} from './state';
import {makeErrorState} from './state';
import {t} from './texts';

const UNPROCESSABLE = 422;

type FailedAnswer = {readonly status: number; readonly body?: string | undefined};
type Params = Readonly<Record<string, unknown>>;

export const makeMergeProductAddFailedAnalyticsEffect = (params: Params): Effects =>
  publicAnalyticsApi.trackEvent({eventName: 'Additional Order Product Add Failed', eventData: params});

/**
 * Only a refusal with a reason proves that nothing was added. After any other error, the product may be in
 * the order.
 */
export const updateMergeProductFailed = (
  state: State,
  answer: FailedAnswer,
  after: Effects,
  params: Params,
): Update<State> => {
  const {status} = answer;
  const {type, text} = getErrorMergeAdditionalOrder(answer);
  if (status !== UNPROCESSABLE || type === undefined || !text)
    return pair(makeErrorState(state, {text: t('unanswered.text'), isResultUnknown: true}), [
      makeMergeProductAddFailedAnalyticsEffect({
        ...params,
        mergeImpossibilityReasonCode: `Unknown error ${status}`,
      }),
      after,
    ]);
  return pair(makeErrorState(state, {type, text}), [
    makeMergeProductAddFailedAnalyticsEffect({...params, mergeImpossibilityReasonCode: type}),
    after,
  ]);
};
