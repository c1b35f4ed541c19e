import type {Effects, Env} from '@lmco/core-runtime';
import {checker} from './ids';
import type {PickupQuestion} from './messages';
import {msgs} from './messages';
import type {State} from './state';

export const pickupUserCheckerApi = {
  /** Asks the customer whether they really want to collect the order. */
  navigateToChecker: (
    invoker: PickupQuestion['invoker'],
    storeId: string,
    isShowSwitchShippingTypeButton: boolean,
  ): Effects => [
    checker.start(),
    checker.send(msgs.NAVIGATE_TO_CHECKER({invoker, storeId, isShowSwitchShippingTypeButton})),
  ],
};

export const spawnPickupUserCheckerModule = checker.spawn;

export const getPickupState = (env: Pick<Env, 'state'>): State | undefined => checker.read(env);
