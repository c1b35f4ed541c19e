import type {AnswerType, Effects, Env, SpawnAnswer} from '@lmco/core-runtime';
import {makeAnswerEffect} from '@lmco/core-runtime';
import type {CountInvoker} from './badge/messages';
import {msgs} from './badge/messages';
import {promocodesBadge} from './ids';

/** The number of promo codes that the customer can use. */
export const publicPromoCodesBadgeApi = {
  spawn: (_flags: undefined, resultMsg: AnswerType<SpawnAnswer<undefined>>): Effects =>
    promocodesBadge.start({resultMsg}),
  refreshPromotions: (instanceId: string): Effects =>
    promocodesBadge.send(msgs.refreshPromotions(), instanceId),
  /** Responds at once, or as soon as the count has loaded. */
  getPromotionsCount: (env: Pick<Env, 'state'>, instanceId: string, invoker: CountInvoker): Effects => {
    const state = promocodesBadge.read(env, instanceId);
    if (!state) throw new Error(`State for instance: ${instanceId} not found`);
    return state.type === 'Loading'
      ? promocodesBadge.send(msgs.addPromotionsCountInvoker({invoker}), instanceId)
      : makeAnswerEffect({promotionsCount: 'count' in state ? state.count : undefined}, invoker);
  },
};
