import type {StateSource} from '@lmco/core-runtime';
import {getChosenStoreIdFromEnv} from '@lmco/smodule-chosen-store';
import {publicDCSStorageSelectors} from '@lmco/smodule-delivery-terms';

/** Returns the minimum order total of the code, if the cart of the current store has less. */
export const findUnmetMinOrder = (from: StateSource, minOrder = 0): number | undefined => {
  const storeId = getChosenStoreIdFromEnv(from) ?? 0;
  const {cartAmount} = publicDCSStorageSelectors.fromEnv(from).getDCSEntryReq({storeId});
  return cartAmount < minOrder ? minOrder : undefined;
};
