import type {MessageOf} from '@lmco/core-runtime';
import {m} from '@lmco/core-runtime';
import type {StoredText} from '@lmco/core-storage';
import type {CategorySlug} from './categories';

export const msgs = m.messages({
  TOGGLE_PERSONALIZATION_CATEGORY: m.payload<CategorySlug>(),
  /** Ends the visible step: first the choice, then the thank-you text. */
  FINISH_PERSONALIZATION: m.payload('void'),
  RESELECT: m.payload('void'),
  SKIP_PERSONALIZATION: m.payload('void'),
  PERSONALIZATION_SCREEN_VIEWED: m.payload('void'),
  OPEN_NEWBIES_PERSONALIZATION_SCREEN: m.payload('void'),
  popUpAllowed: m.payload('void'),
  authChanged: m.payload<boolean>(),
  lastVisitLoaded: m.payload<StoredText>(),
  segmentsReceived: m.payload<readonly string[]>(),
});
export type Msg = MessageOf<typeof msgs>;

export const makeTogglePersonalizationCategory = msgs.TOGGLE_PERSONALIZATION_CATEGORY;
export const makeFinishPersonalization = msgs.FINISH_PERSONALIZATION;
export const makeReselectMsg = msgs.RESELECT;
export const makeSkipPersonalization = msgs.SKIP_PERSONALIZATION;
export const makePersonalizationScreenViewed = msgs.PERSONALIZATION_SCREEN_VIEWED;
export const makeOpenNewbiesPersonalizationScreen = msgs.OPEN_NEWBIES_PERSONALIZATION_SCREEN;
