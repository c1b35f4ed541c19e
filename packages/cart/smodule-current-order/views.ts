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

/** One shop's goods may come from two of its stores: brought from the one, collected at the other. */
const followShop = (storeId: number, retailerId: string) => {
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

/** What lies in the cart from the shop of a store. Other shops' goods draw nothing anew. */
export const useShopInCart = (storeId: number, retailerId: string): StoreInCart | undefined =>
  useSignal(useMemo(() => followShop(storeId, retailerId), [storeId, retailerId])).state;
