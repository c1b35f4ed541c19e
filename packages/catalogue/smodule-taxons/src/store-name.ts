import type {StateProvider} from '@lmco/core-runtime';
import {additionalOrder} from '@lmco/smodule-additional-order';
import {getChosenStoreFromEnv} from '@lmco/smodule-chosen-store';

/** The name of the shop whose goods are shown: of the chosen one, or that of an order that is added to. */
export const findStoreName = (provider: StateProvider, storeId: number | undefined): string | undefined => {
  const chosen = getChosenStoreFromEnv(provider);
  if (chosen?.serverId === storeId) return chosen?.retailer.name;
  const order = additionalOrder.read(provider);
  return order?.isMergeFlow && order.selectedInformation.storeId === storeId
    ? (order.selectedInformation.retailer.name ?? undefined)
    : undefined;
};
