import {createMemo, stateProvider} from '@lmco/core-runtime';
import {useSignal} from '@lmco/core-runtime/views';
import {useRoute} from '@react-navigation/native';
import {useMemo} from 'react';
import {instanceModuleId} from './src/ids';
import type {ChosenStore} from './src/records';
import type {PublicState} from './src/state';
import {selectLastChosenStoreById} from './src/state';

const chosen = createMemo((): PublicState | undefined =>
  stateProvider.getStateForId(instanceModuleId)?.get(),
);
const chosenStore = createMemo(() => chosen.get()?.chosenStore);
const chosenStoreId = createMemo(() => chosen.get()?.chosenStoreId);

export const useDeprecatedSelectedStore = (): ChosenStore | undefined => useSignal(chosenStore).state;

export const useDeprecatedChosenStoreId = (): number | undefined => useSignal(chosenStoreId).state;

/** Returns the store that the screen was opened for, otherwise the chosen one. */
export const useDeprecatedStoreId = (): number | undefined => {
  const chosenId = useDeprecatedChosenStoreId();
  const {params} = useRoute() as {readonly params?: {readonly storeId?: number}};
  return params?.storeId ?? chosenId;
};

export const useDeprecatedGetLastSelectedStore = (
  storeId: number | string | null | undefined,
): ChosenStore | undefined => selectLastChosenStoreById(useSignal(chosen).state, storeId);

export const useDeprecatedIsRestaurantSelectedStore = (): boolean =>
  useDeprecatedSelectedStore()?.vertical === 'restaurant';

/**
 * Returns the retailer in the server's format, for views that need it. Returns the same object for the same
 * retailer.
 */
export const useObservableRetailerToObject = ({
  retailer,
}: {
  readonly retailer?: ChosenStore['retailer'] | undefined;
}) =>
  useMemo(() => {
    if (!retailer) return undefined;
    const {serverId: id, name, slug, available, environment, appearance, retailerAgreement} = retailer;
    const color = 'color' in retailer ? String(retailer.color) : '';
    return {id, name, slug, available, environment, appearance, retailerAgreement, color};
  }, [retailer]);

export const useDeprecatedStoreRetailerName = (): string => useDeprecatedSelectedStore()?.retailer.name ?? '';
