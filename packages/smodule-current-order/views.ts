import {CartService, type DeliveryAddress} from '@lmco/cart-service';
import {createMemo} from '@lmco/core-runtime';
import {useSignal} from '@lmco/core-runtime/views';
import {EShippingMethodKind} from '@lmco/core-utils';
import {readShipAddress} from './src/address';

const shipAddress = createMemo(readShipAddress);

/** Where the order goes, whichever engine keeps it. */
export const useShipAddress = (): DeliveryAddress | null => useSignal(shipAddress).state;

const shippingMethodKind = createMemo(() =>
  CartService.isEnabled && CartService.isPickup() ? EShippingMethodKind.PICKUP : EShippingMethodKind.COURIER,
);

export const useGetShippingMethodKind = (): EShippingMethodKind => useSignal(shippingMethodKind).state;

// Awaits its feature: smodule-current-order itself, the cart while the cart service is off. Until then there is no sum.
const total = createMemo(() =>
  CartService.isEnabled ? CartService.getCurrentCartPricesData(undefined).cartTotal || undefined : undefined,
);

/** What the goods in the cart cost together, in roubles. */
export const useGetOrderCartItemsTotal = (): number | undefined => useSignal(total).state;
