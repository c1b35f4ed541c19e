import type {Env, StateProvider, StateSource} from '@lmco/core-runtime';
import {getChosenStoreState} from '@lmco/smodule-chosen-store';

type ChosenStoreState = ReturnType<typeof getChosenStoreState>;
type StoreId = number | string | null | undefined;

/** Whether the store's goods can be collected too. */
export const getIsCSShippingMethodSwitchAvailable = ({
  storeId,
  chosenStoreState,
}: {
  readonly storeId: StoreId;
  readonly chosenStoreState: ChosenStoreState;
}): boolean => Boolean(storeId && chosenStoreState?.lastChosenStores[storeId]?.availableForPickup);

const readFrom = (from: StateSource, storeId: StoreId): boolean =>
  getIsCSShippingMethodSwitchAvailable({storeId, chosenStoreState: getChosenStoreState(from)});

export const getIsCSShippingMethodSwitchAvailableByEnv = (
  env: Pick<Env, 'state'>,
  storeId: StoreId,
): boolean => readFrom(env, storeId);
export const getIsCSShippingMethodSwitchAvailableByStateProvider = (
  provider: StateProvider,
  storeId: StoreId,
): boolean => readFrom(provider, storeId);
