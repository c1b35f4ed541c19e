import type {AnswerType, SpawnAnswer, StateSource, Subscriber} from '@lmco/core-runtime';
import type {Flags} from './ids';
import {deliveryForBonuses, msgs} from './ids';
import type {DeliveryConditions, DeliveryCost} from './state';
import {canPayDelivery} from './state';

export const publicDeliveryForVaraZizirApi = {
  /** Starts an instance for a store. It reads the first terms itself; whoever asked tells it of later ones. */
  spawn: (flags: Flags, resultMsg: AnswerType<SpawnAnswer>) => deliveryForBonuses.start({flags, resultMsg}),
  updateDeliveryConditions: (conditions: DeliveryConditions, instanceId: string) =>
    deliveryForBonuses.send(msgs.UPDATE_DELIVERY_CONDITIONS(conditions), instanceId),
  /** For the checkout, which knows what is really to be paid. */
  updateDeliveryCost: (cost: DeliveryCost, instanceId: string) =>
    deliveryForBonuses.send(msgs.UPDATE_DELIVERY_COST(cost), instanceId),
  /**
   * The message has no data: what has changed is read by the selectors. An instance that was switched off has forgotten
   * its subscribers by then: to hear of its return one subscribes again.
   */
  subscribeOnAvailabilityChange: (subscriber: Subscriber, instanceId: string) =>
    deliveryForBonuses.send(msgs.SUBSCRIBE_ON_AVAILABILITY_CHANGE(subscriber), instanceId),
  unsubscribeOnAvailabilityChange: (subscriber: Pick<Subscriber, 'moduleId'>, instanceId: string) =>
    deliveryForBonuses.send(msgs.UNSUBSCRIBE_ON_AVAILABILITY_CHANGE(subscriber), instanceId),
};

export const deliveryForBonusesSelectors = {
  /** The customer has bonuses that could pay a delivery. */
  canPay: (from: StateSource, instanceId: string): boolean => {
    const state = deliveryForBonuses.read(from, instanceId);
    return state !== undefined && canPayDelivery(state);
  },
  /** It is known whether they have. */
  isSettled: (from: StateSource, instanceId: string): boolean => {
    const type = deliveryForBonuses.read(from, instanceId)?.type;
    return type === 'READY' || type === 'DISABLED';
  },
  isDisabled: (from: StateSource, instanceId: string): boolean =>
    deliveryForBonuses.read(from, instanceId)?.type === 'DISABLED',
};
