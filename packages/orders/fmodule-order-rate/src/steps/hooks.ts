import {convertDateByServerOffset} from '@lmco/core-utils';
import {dateFormatter} from '@lmco/utils-formatters';
import {useMemo} from 'react';
import {feedbackText as t} from '../feedback-texts';
import {getIssuesFor} from '../issues';
import type {RateKind, ReviewIssue} from '../server';

/** Returns a date such as "19 декабря", in the time zone of the delivery address. */
export const useGetDeliveryDate = (date: string | null | undefined): string => {
  const text = date ? dateFormatter.getRelativeDay(convertDateByServerOffset(date)) : '';
  return text.slice(text.lastIndexOf(',') + 1).trim();
};

const getTexts = (score: number) => {
  switch (score) {
    case 1:
      return {description: t('badFeedback1.description'), comment: t('badFeedback1.comment')};
    case 2:
      return {description: t('badFeedback2.description'), comment: t('badFeedback2.comment')};
    case 3:
      return {description: t('badFeedback3.description'), comment: t('badFeedback3.comment')};
    case 4:
      return {description: t('wellFeedback.description'), comment: t('wellFeedback.comment')};
    default:
      return {description: t('goodFeedback.description'), comment: t('goodFeedback.comment')};
  }
};

/** Returns the texts and the issues for a score, or `undefined` if no star is chosen yet. */
export const useGetFeedback = (
  score: number | null | undefined,
  issues: readonly ReviewIssue[],
  kind: RateKind,
) =>
  useMemo(
    () => (score ? {...getTexts(score), issues: getIssuesFor(issues, kind, score)} : undefined),
    [score, issues, kind],
  );
