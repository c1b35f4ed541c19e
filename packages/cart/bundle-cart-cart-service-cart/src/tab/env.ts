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

/** What a link to this store's goods is made of: all that the page shows, whatever the service has heard of it. */
export const getShareCartData = ({flags: {storeId, retailerId}}: Pick<TabEnv, 'flags'>): ShareCartData => ({
  items: CartService.getCartLines()
    .filter(line => line.storeId === String(storeId))
    .map(({selectedOptions, ...line}) => ({...line, itemOptions: [...selectedOptions]})),
  retailer: CartService.getCart()?.retailers.find(({id}) => id === String(retailerId)) ?? null,
});
