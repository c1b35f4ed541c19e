import type {Env} from '@lmco/core-runtime';
import {getChosenStoreFromEnv} from '@lmco/smodule-chosen-store';
import {getLastShippingAddress} from '@lmco/smodule-current-order';
import type {Store} from '@lmco/smodule-stores';
import {getStoresAt} from '@lmco/smodule-stores';

/** Returns the store if the app knows it, because it is the chosen one or delivers to the customer. */
export const findStore = (from: Pick<Env, 'state'>, storeId: number): Store | undefined => {
  const chosen = getChosenStoreFromEnv(from);
  if (chosen?.serverId === storeId) return chosen;
  return getStoresAt(from, getLastShippingAddress(from)).find(({serverId}) => serverId === storeId);
};
