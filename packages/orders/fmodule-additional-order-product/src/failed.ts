import type {Effects, Update} from '@lmco/core-runtime';
import {pair, parseJSON} from '@lmco/core-runtime';
import {publicAnalyticsApi} from '@lmco/smodule-analytics';
import type {State} from './state';
import {makeErrorState} from './state';
import {t} from './texts';

const UNPROCESSABLE = 422;

type FailedAnswer = {readonly status: number; readonly body?: string | undefined};
type Params = Readonly<Record<string, unknown>>;

export const makeMergeProductAddFailedAnalyticsEffect = (params: Params): Effects =>
  publicAnalyticsApi.trackEvent({eventName: 'Additional Order Product Add Failed', eventData: params});

const readErrors = (body: string | undefined): Params | undefined => {
  const json = parseJSON(body ?? '');
  return (json.ok && (json.success as {readonly errors?: Params | null} | null)?.errors) || undefined;
};

/** Only a reason that the service gives means that nothing was added. */
export const updateMergeProductFailed = (
  state: State,
  {status, body}: FailedAnswer,
  after: Effects,
  params: Params,
): Update<State> => {
  const errors = readErrors(body);
  const [type, text] = Object.entries(errors ?? {})[0] ?? [];
  if (status !== UNPROCESSABLE || type === undefined)
    return pair(makeErrorState(state, {text: t('unanswered.text'), isUnanswered: true}), [
      makeMergeProductAddFailedAnalyticsEffect({
        ...params,
        mergeImpossibilityReasonCode: `Unknown error ${status}`,
      }),
      after,
    ]);
  return pair(makeErrorState(state, {type, text: String(text)}), [
    makeMergeProductAddFailedAnalyticsEffect({...params, mergeImpossibilityReasonCode: type}),
    after,
  ]);
};
