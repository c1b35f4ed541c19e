import type {MessageOf} from '@lmco/core-runtime';
import {m} from '@lmco/core-runtime';
import type {HttpAnswer} from '@lmco/smodule-http';
import type {PromoCodeResult, PromotionDataDTO} from '@lmco/smodule-promo-code';

type CodeChange = {readonly promoCode: string | null};

export const msgs = m.messages({
  closeModal: m.payload('void'),
  receivePromotionInfo: m.payload<HttpAnswer<PromotionDataDTO>>(),
  tapRetry: m.payload('void'),
  legalPress: m.payload('void'),
  changedCopiedPromoCode: m.payload<CodeChange>(),
  copyPromoCode: m.payload('void'),
  /** The code is already copied, so the press leads the customer to shopping. */
  copiedPromoCodePress: m.payload('void'),
  applyPromoCode: m.payload('void'),
  receiveApplyPromoCode: m.payload<PromoCodeResult>(),
  cancelPromoCode: m.payload('void'),
  receiveCancelPromoCode: m.payload<PromoCodeResult>(),
  copyPromoCodeInClipboard: m.payload('void'),
  changeAppliedPromoCode: m.payload<CodeChange>(),
});
export type Msg = MessageOf<typeof msgs>;
