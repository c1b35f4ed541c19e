import type {AnswerType, SpawnAnswer, StateSource, Subscriber} from '@lmco/core-runtime';
import type {Flags} from './ids';
import {deliveryForBonuses, msgs} from './ids';
import type {DeliveryConditions, DeliveryCost} from './state';
import {canPayDelivery} from './state';

export const publicDeliveryForVaraZizirApi = {
  /**
   * Starts an instance for a store. It reads the first delivery conditions itself. The module that starts it
   * must send later ones.
   */
  spawn: (flags: Flags, resultMsg: AnswerType<SpawnAnswer>) => deliveryForBonuses.start({flags, resultMsg}),
  updateDeliveryConditions: (conditions: DeliveryConditions, instanceId: string) =>
    deliveryForBonuses.send(msgs.UPDATE_DELIVERY_CONDITIONS(conditions), instanceId),
  /** For the checkout, which knows the final price. */
  updateDeliveryCost: (cost: DeliveryCost, instanceId: string) =>
    deliveryForBonuses.send(msgs.UPDATE_DELIVERY_COST(cost), instanceId),
  /**
   * The message has no data: read the changes with the selectors. An instance that is switched off removes
   * its subscribers, so a module must subscribe again to be told when it is back.
   */
  subscribeOnAvailabilityChange: (subscriber: Subscriber, instanceId: string) =>
    deliveryForBonuses.send(msgs.SUBSCRIBE_ON_AVAILABILITY_CHANGE(subscriber), instanceId),
  unsubscribeOnAvailabilityChange: (subscriber: Pick<Subscriber, 'moduleId'>, instanceId: string) =>
    deliveryForBonuses.send(msgs.UNSUBSCRIBE_ON_AVAILABILITY_CHANGE(subscriber), instanceId),
};

export const deliveryForBonusesSelectors = {
  /** Whether the customer has bonuses that can pay for a delivery. */
  canPay: (from: StateSource, instanceId: string): boolean => {
    const state = deliveryForBonuses.read(from, instanceId);
    return state !== undefined && canPayDelivery(state);
  },
  /** Whether it is known if the customer has such bonuses. */
  isSettled: (from: StateSource, instanceId: string): boolean => {
    const type = deliveryForBonuses.read(from, instanceId)?.type;
    return type === 'READY' || type === 'DISABLED';
  },
  isDisabled: (from: StateSource, instanceId: string): boolean =>
    deliveryForBonuses.read(from, instanceId)?.type === 'DISABLED',
};
