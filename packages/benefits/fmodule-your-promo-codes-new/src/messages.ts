import type {MessageOf, SpawnAnswer} from '@lmco/core-runtime';
import {m} from '@lmco/core-runtime';
import type {HttpAnswer} from '@lmco/smodule-http';
import type {PromotionsDTO} from '@lmco/smodule-promo-code';
import type {ViewedPromotion} from '@lmco/utils-views';
import type {Chip, Promotion} from './state';

export const msgs = m.messages({
  backPress: m.payload('void'),
  receivePromotions: m.payload<HttpAnswer<PromotionsDTO>>(),
  refetchPromotions: m.payload('void'),
  refreshPromotions: m.payload('void'),
  /** The codes on the screen may be outdated. */
  reloadPromotions: m.payload('void'),
  navigateToReferral: m.payload('void'),
  /** Only signed-in customers get codes, so a guest is asked to sign in. */
  signInPress: m.payload('void'),
  authChanged: m.payload<boolean>(),
  selectChip: m.payload<Chip>(),
  changedCopiedPromoCode: m.payload<{readonly promoCode: string | null}>(),
  copiedPromoCodePress: m.payload<Promotion>(),
  copyPromoCode: m.payload<Promotion>(),
  promotionCardPress: m.payload<Promotion>(),
  promotionsViewed: m.payload<readonly ViewedPromotion[]>(),
  adsBannersSpawned: m.payload<SpawnAnswer<undefined>>(),
  changedAdsBannersIsOnScreen: m.payload<boolean>(),
});
export type Msg = MessageOf<typeof msgs>;
