import {CartService} from '@lmco/cart-service';
import type {Env} from '@lmco/core-runtime';
import {EShippingMethodKind} from '@lmco/core-utils';
import {getLastShippingAddress, transferOrder} from '@lmco/smodule-current-order';
import type {Transfer} from './deps';
import {isTheSameShippingAddress, isTheSameShippingMethod} from './shipping';

/**
 * Whether the cart can take the store's products without a request. It takes those of any store that delivers
 * to its address.
 */
const canAddWithoutMovingCart = (
  env: Pick<Env, 'state'>,
  {shippingAddress, shippingMethod, storeId}: Transfer,
): boolean => {
  const cart = CartService.isEnabled ? CartService.getCart() : null;
  if (!cart || shippingMethod !== EShippingMethodKind.COURIER) return false;
  const clusterOfStore = cart.clusters.find(({specification}) => specification.storeId === String(storeId));
  const isDelivered =
    !clusterOfStore ||
    clusterOfStore.specification.shippingMethodKind.toLowerCase() === EShippingMethodKind.COURIER;
  return (
    isDelivered &&
    isTheSameShippingAddress(env, shippingAddress) &&
    isTheSameShippingMethod(env, shippingMethod)
  );
};

/**
 * Whether the customer only looks at the store, so that nothing moves: products for delivery stay in delivery
 * while the customer looks at a pickup point, and a link never moves the cart.
 */
const shouldLeaveCartInPlace = (
  env: Pick<Env, 'state'>,
  {shippingAddress, pickupStoreId, store, isByLink}: Transfer,
): boolean =>
  pickupStoreId !== undefined &&
  CartService.isEnabled &&
  CartService.getCart() !== null &&
  isTheSameShippingAddress(env, shippingAddress) &&
  (isByLink || (store?.pickupPoint === true && CartService.hasGoodsToDeliver(store.retailerId)));

/**
 * Moves the cart to the store. Only another address or delivery method needs a request, so most stores open
 * at once.
 */
export const transferToStore = async (env: Pick<Env, 'state'>, transfer: Transfer): Promise<boolean> => {
  if (canAddWithoutMovingCart(env, transfer)) return true;
  if (shouldLeaveCartInPlace(env, transfer)) {
    const choice = {storeId: String(transfer.storeId), shippingMethodKind: 'PICKUP'};
    CartService.rememberPickupStore(
      choice,
      transfer.store?.pickupPoint ? transfer.store.retailerId : undefined,
    );
    return true;
  }
  // The selected address ends with the building. The cart must keep its flat and entrance.
  const fullAddress = isTheSameShippingAddress(env, transfer.shippingAddress)
    ? getLastShippingAddress(env)
    : null;
  return transferOrder({
    ...transfer,
    shippingAddress: fullAddress ?? transfer.shippingAddress,
    retailerId: transfer.store?.retailerId,
  });
};
