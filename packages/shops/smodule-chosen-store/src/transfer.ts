import {CartService} from '@lmco/cart-service';
import type {Env} from '@lmco/core-runtime';
import {EShippingMethodKind} from '@lmco/core-utils';
import {getLastShippingAddress, transferOrder} from '@lmco/smodule-current-order';
import type {Transfer} from './deps';
import {isTheSameShippingAddress, isTheSameShippingMethod} from './shipping';

/** A cart takes goods of any store that delivers to its address: it needn't be told of a store before. */
const isCartReady = (
  env: Pick<Env, 'state'>,
  {shippingAddress, shippingMethod, storeId}: Transfer,
): boolean => {
  const cart = CartService.isEnabled ? CartService.getCart() : null;
  if (!cart || shippingMethod !== EShippingMethodKind.COURIER) return false;
  const there = cart.clusters.find(({specification}) => specification.storeId === String(storeId));
  const isDelivered =
    !there || there.specification.shippingMethodKind.toLowerCase() === EShippingMethodKind.COURIER;
  return (
    isDelivered &&
    isTheSameShippingAddress(env, shippingAddress) &&
    isTheSameShippingMethod(env, shippingMethod)
  );
};

/** Goods that are to be brought stay as they are while the customer looks at a pickup point, and a link moves nothing at all. */
const isOnlyLookedAt = (
  env: Pick<Env, 'state'>,
  {shippingAddress, pickupStoreId, store, isByLink}: Transfer,
): boolean =>
  pickupStoreId !== undefined &&
  CartService.isEnabled &&
  CartService.getCart() !== null &&
  isTheSameShippingAddress(env, shippingAddress) &&
  (isByLink || (store?.pickupPoint === true && CartService.hasGoodsToDeliver(store.retailerId)));

/** Has the cart go to the store. Most stores open at once: only another address or method asks the service. */
export const transferToStore = async (env: Pick<Env, 'state'>, transfer: Transfer): Promise<boolean> => {
  if (isCartReady(env, transfer)) return true;
  if (isOnlyLookedAt(env, transfer)) {
    const choice = {storeId: String(transfer.storeId), shippingMethodKind: 'PICKUP'};
    CartService.lookAt(choice, transfer.store?.pickupPoint ? transfer.store.retailerId : undefined);
    return true;
  }
  // Whoever chooses a store names a house; the cart knows its flat and entrance, and must keep them.
  const known = isTheSameShippingAddress(env, transfer.shippingAddress) ? getLastShippingAddress(env) : null;
  return transferOrder({
    ...transfer,
    shippingAddress: known ?? transfer.shippingAddress,
    retailerId: transfer.store?.retailerId,
  });
};
