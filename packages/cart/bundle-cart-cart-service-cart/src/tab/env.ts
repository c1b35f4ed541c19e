import {CartService} from '@lmco/cart-service';
import type {Env} from '@lmco/core-runtime';
import type {ShareCartData} from '@lmco/smodule-share-cart';
import type {TabFlags} from '../ids';
import type {ClusterDetails} from '../nodes/cart-records';
import {getClusterDetails, readExtendedCart} from '../nodes/cart-records';
import type {TabState} from './state';

export type TabEnv = Env<TabFlags>;

/** The store's part of the cart; nothing once it has gone, perhaps from another phone. */
export const getCartDetails = (env: TabEnv, state: TabState): ClusterDetails | null =>
  getClusterDetails(readExtendedCart(state, env), env.flags.clusterId);

/** What a link to this store's goods is made of. */
export const getShareCartData = ({flags: {storeId, retailerId}}: Pick<TabEnv, 'flags'>): ShareCartData => {
  const cart = CartService.getCart();
  return {
    items: cart?.items.filter(item => item.storeId === String(storeId)) ?? null,
    retailer: cart?.retailers.find(({id}) => id === String(retailerId)) ?? null,
  };
};
