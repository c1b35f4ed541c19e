import {provideEnv} from '@lmco/core-runtime';
import {EShippingMethodKind} from '@lmco/core-utils';
import {getChosenStoreFromEnv, getShippingMethodOf} from '@lmco/smodule-chosen-store';
import type {ScreenAddress} from '@lmco/smodule-navigation';

/**
 * If the customer collects the order, the address contains the store too. Otherwise a reload would switch to
 * delivery.
 */
const getStoreAddressParams = (storeId: unknown) => {
  const env = provideEnv('shop-address', undefined);
  const store = getChosenStoreFromEnv(env);
  if (!store || (storeId !== undefined && store.serverId !== storeId)) return {retailer: undefined};
  const isPickup = getShippingMethodOf(env, store.serverId) === EShippingMethodKind.PICKUP;
  return {retailer: store.retailerId, pickup: isPickup ? store.id : undefined};
};

// The browser addresses of a catalogue are links to the retailer: after a reload, the app must first find the
// store that delivers to the customer.

export const catalogAddress: ScreenAddress = {
  path: 'retailer/:retailer/catalog',
  write: ({storeId}) => getStoreAddressParams(storeId),
};

/** Address of a category's screens, with its subcategories or its products. */
export const taxonAddress: ScreenAddress = {
  path: 'retailer/:retailer/category/:taxon',
  write: ({storeId, taxonId}) => ({
    ...getStoreAddressParams(storeId),
    taxon: typeof taxonId === 'number' ? taxonId : undefined,
  }),
};
