import type {Product} from '@lmco/smodule-products';
import {dateFormatter} from '@lmco/utils-formatters';
import type {ProductFeedback} from './server';
import {EFeedbackStatus} from './server';
import type {ReviewViewData} from './state';
import {t} from './texts';

/** The light background colours of product photos. */
const AVATAR_COLORS = ['#EEF5E6', '#FAF3E3', '#FBEDEA', '#E9F2F9', '#F1EEF9'] as const;

/** The same name always gets the same colour. */
const getAvatarColor = (username: string): string => {
  let sum = 0;
  for (const character of username) sum += character.codePointAt(0) ?? 0;
  return AVATAR_COLORS[sum % AVATAR_COLORS.length] ?? AVATAR_COLORS[0];
};

const getComments = ({pros, cons, text}: ProductFeedback): ReviewViewData['comments'] => {
  const parts = [
    {title: t('parts.pros'), text: pros?.trim() ?? ''},
    {title: t('parts.cons'), text: cons?.trim() ?? ''},
    {title: t('parts.text'), text: text.trim()},
  ].filter(part => part.text !== '');
  return parts.length > 1 ? parts : parts.map(part => ({...part, title: ''}));
};

/** Whether the product screen shows a group of products that includes this one. */
export const isMulticard = ({productGroups}: Product): boolean => Boolean(productGroups?.length);

/** Converts a review for display. */
export const getActualFeedbackData = (feedback: ProductFeedback): ReviewViewData => ({
  isMine: feedback.isMine,
  isInReview: feedback.status === EFeedbackStatus.ON_REVIEW,
  isBlocked: feedback.status === EFeedbackStatus.BLOCKED,
  avatarColor: getAvatarColor(feedback.username),
  username: feedback.username.trim() || undefined,
  createdDate: dateFormatter.getCurrentYearFullDate(feedback.createdAt),
  rating: feedback.score,
  comments: getComments(feedback),
});
