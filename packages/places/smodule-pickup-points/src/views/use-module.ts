import {useSignal} from '@lmco/core-runtime/views';
import {PickupPointStoresModule} from '../pickup-point-stores-module';
import type {State} from '../state';

/** Returns the current state of the pickup points, and the module for its handlers. */
export const useModule = (): readonly [State, PickupPointStoresModule] => {
  const module = PickupPointStoresModule.shared;
  return [useSignal(module.state).state, module];
};
