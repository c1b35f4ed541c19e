import type {Effects, Env, Update} from '@lmco/core-runtime';
import {next, none, pair} from '@lmco/core-runtime';
import {EShippingMethodKind} from '@lmco/core-utils';
import {deliveryForBonusesSelectors, publicDeliveryForVaraZizirApi} from '@lmco/smodule-delivery-for-bonuses';
import {msgs} from './messages';
import type {LoadedState, State} from './state';

/** Hands the terms to whoever knows what the customer's bonuses leave of the price, and starts it with the first. */
export const tellBonuses = (state: LoadedState): Update<LoadedState> => {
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

const follow = (instanceId: string, env: Env): Effects =>
  publicDeliveryForVaraZizirApi.subscribeOnAvailabilityChange(
    {moduleId: env.id, resultMsg: msgs.deliveryForVaraZizirChanged.type},
    instanceId,
  );

/** Follows an instance that has just started. Terms that have come meanwhile it doesn't know yet. */
export const followBonuses = (state: State, instanceId: string, env: Env): Effects => [
  follow(instanceId, env),
  state.type === 'loaded' ? tellBonuses({...state, deliveryForVaraZizirInstanceId: instanceId})[1] : none(),
];

/** Paying with bonuses that is switched off forgets who follows it. */
export const followAgain = ({deliveryForVaraZizirInstanceId: id}: State, env: Env): Effects =>
  id !== undefined && deliveryForBonusesSelectors.isDisabled(env, id) ? follow(id, env) : none();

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

/** Whether it is known what they would leave of the price. Without an instance nothing is to be waited for. */
export const areBonusesSettled = (state: LoadedState, env: Env): boolean => {
  const {deliveryForVaraZizirInstanceId: id, areBonusesStarting} = state;
  return id === undefined ? !areBonusesStarting : deliveryForBonusesSelectors.isSettled(env, id);
};
