import type {ListedItem} from '@lmco/cart-service';
import {CartService, getMarks} from '@lmco/cart-service';
import type {StateProvider} from '@lmco/core-runtime';
import {getCurrentOrderFromStateProvider} from '@lmco/smodule-current-order';
import type {PickupKind} from '@lmco/smodule-products';
import {getPickupKind} from '@lmco/smodule-products';

/** The cart's details still contain products that the customer has just removed. */
const isInCart = ({storeId, retailerSku, itemOptions, active}: Omit<ListedItem, 'product'>): boolean =>
  active &&
  (CartService.getLocalCartItemBySelector({storeId, retailerSku, options: itemOptions})?.packs ?? 0) > 0;

/** Returns which kind of the store's products in the cart a courier can't deliver, if there are any. */
export const getUndeliverableKind = (storeId: number, provider: StateProvider): PickupKind | undefined => {
  if (!CartService.isEnabled) {
    const shipments = getCurrentOrderFromStateProvider(provider)?.shipments ?? [];
    const lines = shipments.flatMap(shipment => (shipment.storeId === storeId ? shipment.lineItems : []));
    return getPickupKind(lines.map(({product}) => product));
  }
  const listed = CartService.getExtendedCartLegacy()?.cart.items ?? [];
  const unlisted = CartService.getUnlistedLines().flatMap(({item}) => item ?? []);
  return getPickupKind(
    [...listed, ...unlisted].flatMap(item =>
      item.product && item.storeId === String(storeId) && isInCart(item) ? getMarks(item.product) : [],
    ),
  );
};
