import type {StateSource} from '@lmco/core-runtime';
import {getChosenStoreIdFromEnv} from '@lmco/smodule-chosen-store';
import {publicDCSStorageSelectors} from '@lmco/smodule-delivery-terms';

/** From which sum on the code works, as long as the cart of the shop in which the customer is has less. */
export const findUnmetMinOrder = (from: StateSource, minOrder = 0): number | undefined => {
  const storeId = getChosenStoreIdFromEnv(from) ?? 0;
  const {cartAmount} = publicDCSStorageSelectors.fromEnv(from).getDCSEntryReq({storeId});
  return cartAmount < minOrder ? minOrder : undefined;
};
