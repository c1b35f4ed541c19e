import type {AnswerType, Effects, Env, SpawnAnswer} from '@lmco/core-runtime';
import {makeAnswerEffect} from '@lmco/core-runtime';
import type {CountInvoker} from './badge/messages';
import {msgs} from './badge/messages';
import {promocodesBadge} from './ids';

/** How many promo codes the customer can use. */
export const publicPromoCodesBadgeApi = {
  spawn: (_flags: undefined, resultMsg: AnswerType<SpawnAnswer<undefined>>): Effects =>
    promocodesBadge.start({resultMsg}),
  refreshPromotions: (instanceId: string): Effects =>
    promocodesBadge.send(msgs.refreshPromotions(), instanceId),
  /** Answers at once, or as soon as the count is known. */
  getPromotionsCount: (env: Pick<Env, 'state'>, instanceId: string, invoker: CountInvoker): Effects => {
    const state = promocodesBadge.read(env, instanceId);
    if (!state) throw new Error(`State for instance: ${instanceId} not found`);
    return state.type === 'Loading'
      ? promocodesBadge.send(msgs.addPromotionsCountInvoker({invoker}), instanceId)
      : makeAnswerEffect({promotionsCount: 'count' in state ? state.count : undefined}, invoker);
  },
};
