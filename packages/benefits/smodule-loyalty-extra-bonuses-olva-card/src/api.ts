import type {AnswerType, SpawnAnswer, StateSource, Subscriber} from '@lmco/core-runtime';
import {extraBonuses, msgs} from './ids';
import {selectLoyaltyExtraBonusesAmount} from './state';

export const publicLoyaltyExtraBonusesOlvaCardApi = {
  /** The module that starts an instance must also end it. */
  spawn: (resultMsg: AnswerType<SpawnAnswer>) => extraBonuses.start({resultMsg}),
  /** The message has no data: subscribers read the amount themselves. */
  subscribeOnStateChange: (instanceId: string, subscriber: Subscriber) =>
    extraBonuses.send(msgs.SUBSCRIBE_ON_STATE_CHANGE(subscriber), instanceId),
  unsubscribeFromStateChange: (instanceId: string, subscriber: Pick<Subscriber, 'moduleId'>) =>
    extraBonuses.send(msgs.UNSUBSCRIBE_ON_STATE_CHANGE(subscriber), instanceId),
};

/** `undefined` if the amount isn't known yet, or if there are no extra bonuses. */
export const selectLoyaltyExtraBonusesAmountFrom = (
  from: StateSource,
  instanceId: string | undefined,
): number | undefined =>
  instanceId === undefined ? undefined : selectLoyaltyExtraBonusesAmount(extraBonuses.read(from, instanceId));
