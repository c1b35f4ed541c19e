import type {MessageOf} from '@lmco/core-runtime';
import {m} from '@lmco/core-runtime';
import type {HttpAnswer} from '@lmco/smodule-http';
import type {CardPromotions} from './server';
import type {CardItem} from './state';

export const msgs = m.messages({
  backPress: m.payload('void'),
  focusScreen: m.payload('void'),
  blurScreen: m.payload('void'),
  refreshPromotions: m.payload('void'),
  syncTags: m.payload<readonly string[]>(),
  receivePromotions: m.payload<HttpAnswer<CardPromotions>>(),
  navigateToScreen: m.payload('void'),
  sortCarouselPromotions: m.payload('void'),
  promotionCardPress: m.payload<CardItem>(),
  copyPromoCode: m.payload<{readonly promoCode: string}>(),
  changedCopiedPromoCode: m.payload<{readonly promoCode: string | null}>(),
  /** The previous customer's codes are removed, and those of the next one are requested. */
  authChanged: m.payload<unknown>(),
});
export type Msg = MessageOf<typeof msgs>;
