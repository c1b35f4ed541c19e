import {EShippingMethodKind} from '@lmco/core-utils';

// Awaits its feature: the cart engine with the order that is being put together. Until it runs there is no order.

export const useShipAddress = (): object | undefined => undefined;

export const useGetShippingMethodKind = (): EShippingMethodKind => EShippingMethodKind.COURIER;

/** What the goods in the cart cost together, in roubles. */
export const useGetOrderCartItemsTotal = (): number | undefined => undefined;
