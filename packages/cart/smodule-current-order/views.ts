import {CartService, type DeliveryAddress, type StoreInCart} from '@lmco/cart-service';
import {createMemo, stateProvider} from '@lmco/core-runtime';
import {useSignal} from '@lmco/core-runtime/views';
import {EShippingMethodKind, shallowEqual} from '@lmco/core-utils';
import {useMemo} from 'react';
import {readShipAddress} from './src/address';
import {getCurrentOrderFromStateProvider, getCurrentOrderStateFromEnv} from './src/api';
import {getStoreInfoSummaryRec} from './src/stores-in-cart';

const shipAddress = createMemo(readShipAddress);

/** Where the order goes, whichever engine keeps it. */
export const useShipAddress = (): DeliveryAddress | null => useSignal(shipAddress).state;

const shippingMethodKind = createMemo(() => {
  const isPickup = CartService.isEnabled
    ? CartService.isPickup()
    : getCurrentOrderFromStateProvider(stateProvider)?.shippingMethodKind === EShippingMethodKind.PICKUP;
  return isPickup ? EShippingMethodKind.PICKUP : EShippingMethodKind.COURIER;
});

export const useGetShippingMethodKind = (): EShippingMethodKind => useSignal(shippingMethodKind).state;

const total = createMemo(
  () =>
    (CartService.isEnabled
      ? CartService.getCurrentCartPricesData(undefined).cartTotal
      : getCurrentOrderStateFromEnv(stateProvider)?.data.total) || undefined,
);

/** What the goods in the cart cost together, in roubles. */
export const useGetOrderCartItemsTotal = (): number | undefined => useSignal(total).state;

const storesInCart = createMemo(() => getStoreInfoSummaryRec(stateProvider, CartService.isEnabled));

const followStore = (storeId: number) => {
  let last: StoreInCart | undefined;
  return createMemo(() => {
    const now = storesInCart.get()[storeId];
    if (!shallowEqual(last, now)) last = now;
    return last;
  });
};

/** What of a store lies in the cart. Other stores' goods draw nothing anew. */
export const useStoreInCart = (storeId: number): StoreInCart | undefined =>
  useSignal(useMemo(() => followStore(storeId), [storeId])).state;
