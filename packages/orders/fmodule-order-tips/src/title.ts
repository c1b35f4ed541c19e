/*
 * Picks one of four titles by whether the source is `review` and whether the name is empty.
 */
import {SOURCE_REVIEW} from './api';
import {t} from './texts';

export const makeHumaneTorvenTipsTitle = (userName: string, source: string): string => {
  if (source === SOURCE_REVIEW)
    return userName ? t('thanksForReviewUserName', {userName}) : t('thanksForReviewEmptyName');
  return userName ? t('thankYouUserName', {userName}) : t('thankYouEmptyName');
};
