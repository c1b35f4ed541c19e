import type {AnswerType, Effects, Env, SpawnAnswer} from '@lmco/core-runtime';
import {FINAL_RATING_SCREEN, OrderRateScreens} from '@lmco/fmodule-order-rate';
import {makeNavigateEffect, makeResetEffect} from '@lmco/smodule-navigation';
import type {OrderTipsFlags} from './ids';
import {orderTips} from './ids';

export const publicOrderTipsApi = {
  spawnModule: (flags: OrderTipsFlags, resultMsg?: AnswerType<SpawnAnswer>): Effects =>
    orderTips.start(resultMsg ? {flags, resultMsg} : {flags}),
};

/** Spawns the module at once, for views. */
export const spawnOrderTipsModule = (flags: OrderTipsFlags) => orderTips.spawn(flags);

/** Analytics source if the tips were opened after a rating was saved. */
export const SOURCE_REVIEW = 'review';

export type RatedShipment = {readonly order: {readonly number: string}; readonly number: string};

/** Replaces the screens of a finished rating with the people who worked on the order. */
export const makeNavigateTipsEffects = (
  env: Pick<Env, 'id' | 'navigationRootState'>,
  {reviewableShipment}: {readonly reviewableShipment?: RatedShipment | null | undefined},
): Effects => {
  if (!reviewableShipment)
    return makeNavigateEffect({name: FINAL_RATING_SCREEN, params: {instanceID: env.id}});
  const {order, number: shipmentNumber} = reviewableShipment;
  const root = env.navigationRootState;
  const routes = root?.routes.filter(({name}) => !OrderRateScreens.includes(name)) ?? [];
  return [
    makeResetEffect({...root, routes, index: routes.length - 1}),
    publicOrderTipsApi.spawnModule({order, shipmentNumber, source: SOURCE_REVIEW}),
  ];
};
