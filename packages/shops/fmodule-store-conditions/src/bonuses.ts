import type {Effects, Env, Update} from '@lmco/core-runtime';
import {next, none, pair} from '@lmco/core-runtime';
import {EShippingMethodKind} from '@lmco/core-utils';
import {deliveryForBonusesSelectors, publicDeliveryForVaraZizirApi} from '@lmco/smodule-delivery-for-bonuses';
import {msgs} from './messages';
import type {LoadedState, State} from './state';

/**
 * Passes the terms to the module that knows how bonuses reduce the price. Starts that module with the first
 * terms.
 */
export const sendTermsToBonuses = (state: LoadedState): Update<LoadedState> => {
  const {deliveryForVaraZizirInstanceId: id, areBonusesStarting, storeId} = state;
  const {store, conditions, cartTotal} = state;
  if (id !== undefined) {
    return pair(
      state,
      publicDeliveryForVaraZizirApi.updateDeliveryConditions({store, conditions, cartTotal}, id),
    );
  }
  if (areBonusesStarting) return next(state);
  return pair(
    {...state, areBonusesStarting: true},
    publicDeliveryForVaraZizirApi.spawn({storeId}, msgs.deliveryForVaraZizirSpawned.type),
  );
};

const subscribeToBonuses = (instanceId: string, env: Env): Effects =>
  publicDeliveryForVaraZizirApi.subscribeOnAvailabilityChange(
    {moduleId: env.id, resultMsg: msgs.deliveryForVaraZizirChanged.type},
    instanceId,
  );

/**
 * Subscribes to an instance that has just started, and sends it the terms that have loaded in the meantime.
 */
export const connectBonuses = (state: State, instanceId: string, env: Env): Effects => [
  subscribeToBonuses(instanceId, env),
  state.type === 'loaded'
    ? sendTermsToBonuses({...state, deliveryForVaraZizirInstanceId: instanceId})[1]
    : none(),
];

/** Subscribes again if paying with bonuses was switched off, because that removes all subscribers. */
export const resubscribeIfDisabled = ({deliveryForVaraZizirInstanceId: id}: State, env: Env): Effects =>
  id !== undefined && deliveryForBonusesSelectors.isDisabled(env, id) ? subscribeToBonuses(id, env) : none();

/** Whether the customer can pay this delivery with bonuses. */
export const canPayWithBonuses = (state: LoadedState, env: Env): boolean => {
  const {deliveryForVaraZizirInstanceId: id, shippingMethod, conditions} = state;
  return (
    id !== undefined &&
    shippingMethod === EShippingMethodKind.COURIER &&
    conditions.maxDeliveryPrice > 0 &&
    deliveryForBonusesSelectors.canPay(env, id)
  );
};

/** Whether the price after bonuses is known. Without an instance there is nothing to wait for. */
export const areBonusesSettled = (state: LoadedState, env: Env): boolean => {
  const {deliveryForVaraZizirInstanceId: id, areBonusesStarting} = state;
  return id === undefined ? !areBonusesStarting : deliveryForBonusesSelectors.isSettled(env, id);
};
