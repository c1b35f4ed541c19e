import type {Invoker, MessageOf} from '@lmco/core-runtime';
import {m} from '@lmco/core-runtime';
import type {HttpAnswer} from '@lmco/smodule-http';
import type {PromotionsDTO} from '@lmco/smodule-promo-code';

export type CountInvoker = Invoker<{readonly promotionsCount: number | undefined}>;

/** What the counter of promo codes understands. */
export const msgs = m.messages({
  receivePromotions: m.payload<HttpAnswer<PromotionsDTO>>(),
  refreshPromotions: m.payload('void'),
  /** Somebody asked while the count was still loading, and is answered when that ends. */
  addPromotionsCountInvoker: m.payload<{readonly invoker: CountInvoker}>(),
});
export type BadgeMsg = MessageOf<typeof msgs>;
