import {stateProvider} from '@lmco/core-runtime';
import {useComputed} from '@lmco/core-runtime/views';
import {publicDCSStorageSelectors} from './selectors';

/** Whether the store wouldn't accept the current order. While its terms are unknown, the customer may try. */
export const isOrderRefused = (storeId: number): boolean => {
  const {entry, cartAmount} = publicDCSStorageSelectors
    .fromStateProvider(stateProvider)
    .getDCSEntryReq({storeId});
  if (!entry) return false;
  const {nextDelivery, minCartAmount, overweight} = entry.conditions;
  return !nextDelivery || cartAmount < minCartAmount || overweight.isOverload;
};

export const useIsCartButtonDisabled = ({storeId}: {readonly storeId: number}): boolean =>
  useComputed(() => isOrderRefused(storeId), [storeId]);
