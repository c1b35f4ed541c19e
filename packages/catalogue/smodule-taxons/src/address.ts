import {provideEnv} from '@lmco/core-runtime';
import {EShippingMethodKind} from '@lmco/core-utils';
import {getChosenStoreFromEnv, getShippingMethodOf} from '@lmco/smodule-chosen-store';
import type {ScreenAddress} from '@lmco/smodule-navigation';

/** The store where the customer collects is named too: a reload mustn't send a courier with what they take there. */
const nameShop = (storeId: unknown) => {
  const env = provideEnv('shop-address', undefined);
  const store = getChosenStoreFromEnv(env);
  if (!store || (storeId !== undefined && store.serverId !== storeId)) return {retailer: undefined};
  const isPickup = getShippingMethodOf(env, store.serverId) === EShippingMethodKind.PICKUP;
  return {retailer: store.retailerId, pickup: isPickup ? store.id : undefined};
};

// The browser's addresses of a shop's catalogue are links into the shop: after a reload the store that delivers to the
// customer has to be found first.

export const catalogAddress: ScreenAddress = {
  path: 'retailer/:retailer/catalog',
  write: ({storeId}) => nameShop(storeId),
};

/** Of a category's pages: what is in it, or its goods. */
export const taxonAddress: ScreenAddress = {
  path: 'retailer/:retailer/category/:taxon',
  write: ({storeId, taxonId}) => ({
    ...nameShop(storeId),
    taxon: typeof taxonId === 'number' ? taxonId : undefined,
  }),
};
