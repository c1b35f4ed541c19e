import type {MessageOf, SpawnAnswer} from '@lmco/core-runtime';
import {m} from '@lmco/core-runtime';
import type {HttpAnswer} from '@lmco/smodule-http';
import type {PromoCodeResult, PromotionDataDTO, PromotionsDTO} from '@lmco/smodule-promo-code';
import type {PromotionItem} from './promotions';

type CodeChange = {readonly promoCode: string | null};

export const msgs = m.messages({
  backPressed: m.payload('void'),
  promotionsReceived: m.payload<HttpAnswer<PromotionsDTO>>(),
  promotionInfoReceived: m.payload<HttpAnswer<PromotionDataDTO>>(),
  changeAppliedPromoCode: m.payload<CodeChange>(),
  /** A link has copied a code while the checkout was open. */
  changeCopiedPromoCode: m.payload<CodeChange>(),
  formSpawned: m.payload<SpawnAnswer>(),
  cancelPromocode: m.payload('void'),
  promocodeCanceled: m.payload<PromoCodeResult>(),
  applyPromocode: m.payload('void'),
  applyPromocodeFromCard: m.payload<string>(),
  promocodeApplied: m.payload<PromoCodeResult>(),
  formCodeChanged: m.payload('void'),
  cardPressed: m.payload<PromotionItem>(),
  /** Opens the terms of the code that is applied to the order. */
  termsPressed: m.payload('void'),
  clearInput: m.payload('void'),
  viewableItemsChanged: m.payload<readonly string[]>(),
  trackCouponSelectionStarted: m.payload('void'),
  trackPromocodesShown: m.payload('void'),
  currentOrderChanged: m.payload<unknown>(),
});
export type Msg = MessageOf<typeof msgs>;
