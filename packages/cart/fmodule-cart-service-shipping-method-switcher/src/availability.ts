import type {Env, StateProvider} from '@lmco/core-runtime';
import type {PublicState} from '@lmco/smodule-chosen-store';
import {instanceModuleId} from '@lmco/smodule-chosen-store';

type StoreId = number | string | null | undefined;

/** Whether the store offers pickup too. */
export const getIsCSShippingMethodSwitchAvailable = ({
  storeId,
  chosenStoreState,
}: {
  readonly storeId: StoreId;
  readonly chosenStoreState: Pick<PublicState, 'lastChosenStores'> | undefined;
}): boolean => Boolean(storeId && chosenStoreState?.lastChosenStores[storeId]?.availableForPickup);

export const getIsCSShippingMethodSwitchAvailableByEnv = (
  env: Pick<Env, 'state'>,
  storeId: StoreId,
): boolean =>
  getIsCSShippingMethodSwitchAvailable({storeId, chosenStoreState: env.state.get(instanceModuleId)});

export const getIsCSShippingMethodSwitchAvailableByStateProvider = (
  provider: StateProvider,
  storeId: StoreId,
): boolean =>
  getIsCSShippingMethodSwitchAvailable({
    storeId,
    chosenStoreState: provider.getStateForId(instanceModuleId)?.get(),
  });
