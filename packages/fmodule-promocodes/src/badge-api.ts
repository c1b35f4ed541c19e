import type {AnswerType, Effects, Invoker, MessageOf, SpawnAnswer} from '@lmco/core-runtime';
import {m, multiModule, none} from '@lmco/core-runtime';
import type {HttpAnswer} from '@lmco/smodule-http';

/** What the counter of promo codes understands. */
export const msgs = m.messages({
  receivePromotions: m.payload<HttpAnswer>(),
  refreshPromotions: m.payload('void'),
  /** Somebody asked while the count was still loading, and is answered when that ends. */
  addPromotionsCountInvoker: m.payload<{
    readonly invoker: Invoker<{readonly promotionsCount: number | undefined}>;
  }>(),
});

const badge = multiModule<MessageOf<typeof msgs>, unknown>('promocodes-badge');

export const publicPromoCodesBadgeApi = {
  // Awaits its feature: fmodule-promocodes itself. Until then nothing counts them, and whoever asks for a counter
  // gets none.
  spawn: (_flags: undefined, _resultMsg: AnswerType<SpawnAnswer<undefined>>): Effects => none(),
  refreshPromotions: (instanceId: string): Effects => badge.send(msgs.refreshPromotions(), instanceId),
};
