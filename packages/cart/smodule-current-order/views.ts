import {CartService, type DeliveryAddress} from '@lmco/cart-service';
import {createMemo, stateProvider} from '@lmco/core-runtime';
import {useSignal} from '@lmco/core-runtime/views';
import {EShippingMethodKind} from '@lmco/core-utils';
import {readShipAddress} from './src/address';
import {getCurrentOrderFromStateProvider, getCurrentOrderStateFromEnv} from './src/api';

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
