import type {StateProvider} from '@lmco/core-runtime';
import {additionalOrder} from '@lmco/smodule-additional-order';
import {getChosenStoreFromEnv} from '@lmco/smodule-chosen-store';

/**
 * Returns the name of the store whose products are shown: the chosen store, or that of an order to which
 * products are added.
 */
export const findStoreName = (provider: StateProvider, storeId: number | undefined): string | undefined => {
  const chosen = getChosenStoreFromEnv(provider);
  if (chosen?.serverId === storeId) return chosen?.retailer.name;
  const order = additionalOrder.read(provider);
  return order?.isMergeFlow && order.selectedInformation.storeId === storeId
    ? (order.selectedInformation.retailer.name ?? undefined)
    : undefined;
};
