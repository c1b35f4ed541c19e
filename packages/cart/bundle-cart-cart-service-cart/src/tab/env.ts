import {CartService} from '@lmco/cart-service';
import type {Env} from '@lmco/core-runtime';
import type {ShareCartData} from '@lmco/smodule-share-cart';
import type {TabFlags} from '../ids';
import type {ClusterDetails} from '../nodes/cart-records';
import {getClusterDetails, readExtendedCart} from '../nodes/cart-records';
import type {TabState} from './state';

export type TabEnv = Env<TabFlags>;

/** Returns the store's part of the cart, or null if it is gone, for example because of another phone. */
export const getCartDetails = (env: TabEnv, state: TabState): ClusterDetails | null =>
  getClusterDetails(readExtendedCart(state, env), env.flags.clusterId);

/**
 * Returns the data for a link to this store's products: everything that the screen shows, even if the server
 * doesn't have it yet.
 */
export const getShareCartData = ({flags: {storeId, retailerId}}: Pick<TabEnv, 'flags'>): ShareCartData => ({
  items: CartService.getCartLines()
    .filter(line => line.storeId === String(storeId))
    .map(({selectedOptions, ...line}) => ({...line, itemOptions: [...selectedOptions]})),
  retailer: CartService.getCart()?.retailers.find(({id}) => id === String(retailerId)) ?? null,
});
