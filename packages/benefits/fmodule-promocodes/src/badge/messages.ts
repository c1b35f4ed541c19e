import type {Invoker, MessageOf} from '@lmco/core-runtime';
import {m} from '@lmco/core-runtime';
import type {HttpAnswer} from '@lmco/smodule-http';
import type {PromotionsDTO} from '@lmco/smodule-promo-code';

export type CountInvoker = Invoker<{readonly promotionsCount: number | undefined}>;

/** The messages of the promo code counter. */
export const msgs = m.messages({
  receivePromotions: m.payload<HttpAnswer<PromotionsDTO>>(),
  refreshPromotions: m.payload('void'),
  /** The sender asked for the count while it was loading, and gets it as soon as it is known. */
  addPromotionsCountInvoker: m.payload<{readonly invoker: CountInvoker}>(),
});
export type BadgeMsg = MessageOf<typeof msgs>;
