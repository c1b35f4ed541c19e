import type {AnswerType, SpawnAnswer, StateSource, Subscriber} from '@lmco/core-runtime';
import {extraBonuses, msgs} from './ids';
import {selectLoyaltyExtraBonusesAmount} from './state';

export const publicLoyaltyExtraBonusesOlvaCardApi = {
  /** Whoever starts it ends it. */
  spawn: (resultMsg: AnswerType<SpawnAnswer>) => extraBonuses.start({resultMsg}),
  /** The message has no data: the amount is read. */
  subscribeOnStateChange: (instanceId: string, subscriber: Subscriber) =>
    extraBonuses.send(msgs.SUBSCRIBE_ON_STATE_CHANGE(subscriber), instanceId),
  unsubscribeFromStateChange: (instanceId: string, subscriber: Pick<Subscriber, 'moduleId'>) =>
    extraBonuses.send(msgs.UNSUBSCRIBE_ON_STATE_CHANGE(subscriber), instanceId),
};

/** Nothing while it isn't known, and where there is none. */
export const selectLoyaltyExtraBonusesAmountFrom = (
  from: StateSource,
  instanceId: string | undefined,
): number | undefined =>
  instanceId === undefined ? undefined : selectLoyaltyExtraBonusesAmount(extraBonuses.read(from, instanceId));
