import {CartService, type DeliveryAddress, type StoreInCart} from '@lmco/cart-service';
import {createMemo, stateProvider} from '@lmco/core-runtime';
import {useSignal} from '@lmco/core-runtime/views';
import {EShippingMethodKind, shallowEqual} from '@lmco/core-utils';
import {useMemo} from 'react';
import {readShipAddress} from './src/address';
import {getCurrentOrderFromStateProvider, getCurrentOrderStateFromEnv} from './src/api';
import {getStoreInfoSummaryRec} from './src/stores-in-cart';

const shipAddress = createMemo(readShipAddress);

/** Returns the delivery address, whichever engine keeps the order. */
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

/** Returns the total of the products in the cart, in roubles. */
export const useGetOrderCartItemsTotal = (): number | undefined => useSignal(total).state;

const storesInCart = createMemo(() => getStoreInfoSummaryRec(stateProvider, CartService.isEnabled));

/** A retailer's products may come from two of its stores: delivered from one, collected at the other. */
const createRetailerMemo = (storeId: number, retailerId: string) => {
  let last: StoreInCart | undefined;
  return createMemo(() => {
    const own = Object.entries(storesInCart.get()).flatMap(([id, inCart]) =>
      Number(id) === storeId || CartService.getRetailerByStoreId(id)?.id === retailerId ? inCart : [],
    );
    const sumOf = (key: keyof StoreInCart) => own.reduce((sum, inCart) => sum + inCart[key], 0);
    const now =
      own.length > 0
        ? {
            countInBasketValue: sumOf('countInBasketValue'),
            countItemsInBasketValue: sumOf('countItemsInBasketValue'),
          }
        : undefined;
    if (!shallowEqual(last, now)) last = now;
    return last;
  });
};

/**
 * Returns what the cart has of a store's retailer. Changes of other retailers' products cause no re-render.
 */
export const useShopInCart = (storeId: number, retailerId: string): StoreInCart | undefined =>
  useSignal(useMemo(() => createRetailerMemo(storeId, retailerId), [storeId, retailerId])).state;
