import type {LegacyExtendedCart, ListedItem} from '@lmco/cart-service';
import {CartService, withProduct} from '@lmco/cart-service';
import type {Env} from '@lmco/core-runtime';
import {getLastShippingAddress} from '@lmco/smodule-current-order';
import {getExtendedCart} from '@lmco/smodule-extended-cart';
import type {NodesState} from './node';

export type Cluster = LegacyExtendedCart['cart']['clusters'][number];
export type ClusterStore = LegacyExtendedCart['stores'][number];
export type ClusterRetailer = LegacyExtendedCart['retailers'][number];
export type ClusterGroup = LegacyExtendedCart['cart']['groups'][number];

export interface ClusterDetails {
  readonly cart: LegacyExtendedCart;
  readonly cluster: Cluster;
  readonly retailer: ClusterRetailer;
  readonly store: ClusterStore;
}

type FromEnv = Pick<Env, 'state'>;

/** Returns the whole cart, from whichever engine keeps it. */
export const readExtendedCart = (
  {data: {isCartServiceEnabled}}: {readonly data: Pick<NodesState['data'], 'isCartServiceEnabled'>},
  env: FromEnv,
): LegacyExtendedCart | null | undefined =>
  isCartServiceEnabled ? CartService.getExtendedCartLegacy() : getExtendedCart(env);

/** Returns the address that the cart is delivered to, even if the cart's response lacks it. */
export const getDeliveryAddress = ({cart: {address}}: LegacyExtendedCart, env: FromEnv) =>
  address.street || address.building ? address : (getLastShippingAddress(env) ?? address);

/** Returns a store's part of the cart with the details of the store, or null if that part is gone. */
export const getClusterDetails = (
  cart: LegacyExtendedCart | null | undefined,
  clusterId: string,
): ClusterDetails | null => {
  const cluster = cart?.cart.clusters.find(({id}) => id === clusterId);
  if (!cart || !cluster) return null;
  const {storeId, retailerId} = cluster.specification;
  const retailer = cart.retailers.find(({id}) => id === retailerId);
  const store = cart.stores.find(other =>
    cluster.type === 'BY_STORE_ID' ? other.id === storeId : other.retailerId === retailerId,
  );
  return retailer && store ? {cart, cluster, retailer, store} : null;
};

/** Returns the store's total, including the customer's latest changes, which the server may not have yet. */
export const getItemTotal = (
  {cluster, store}: Pick<ClusterDetails, 'cluster' | 'store'>,
  isLive: boolean,
): number =>
  (isLive ? CartService.getTotalPriceByStoreId(store.id) : undefined) ?? cluster.aggregations.itemTotal;

/** Returns the items of one store, including those that the server hasn't listed for this screen yet. */
export const getCartItems = (
  cart: LegacyExtendedCart | null | undefined,
  clusterId: string,
): readonly ListedItem[] => {
  const details = getClusterDetails(cart, clusterId);
  if (!details) return [];
  const {cluster, store} = details;
  const storeIds =
    cluster.type === 'BY_STORE_ID'
      ? [store.id]
      : details.cart.stores.filter(({retailerId}) => retailerId === store.retailerId).map(({id}) => id);
  // A gift has its own row, whether or not it is taken.
  const isGift = ({offerId}: ListedItem) => cluster.gifts?.some(gift => gift.offerId === offerId) ?? false;
  const unlisted = CartService.getUnlistedLines().flatMap(({item}) => (item && !isGift(item) ? item : []));
  return [...details.cart.cart.items, ...unlisted]
    .filter(({storeId}) => storeIds.includes(storeId))
    .map(withProduct);
};
