import {stateProvider} from '@lmco/core-runtime';
import {getChosenStoreFromEnv} from '@lmco/smodule-chosen-store';
import type {ScreenAddress} from '@lmco/smodule-navigation';

const getRetailerId = (storeId: unknown): string | undefined => {
  const store = getChosenStoreFromEnv(stateProvider);
  return storeId === undefined || store?.serverId === storeId ? store?.retailerId : undefined;
};

// The browser's addresses of a shop's catalogue are links into the shop: after a reload the store that delivers to the
// customer has to be found first.

export const catalogAddress: ScreenAddress = {
  path: 'retailer/:retailer/catalog',
  read: () => undefined,
  write: ({storeId}) => ({retailer: getRetailerId(storeId)}),
};

/** Of a category's pages: what is in it, or its goods. */
export const taxonAddress: ScreenAddress = {
  path: 'retailer/:retailer/category/:taxon',
  read: () => undefined,
  write: ({storeId, taxonId}) => ({
    retailer: getRetailerId(storeId),
    taxon: typeof taxonId === 'number' ? taxonId : undefined,
  }),
};
