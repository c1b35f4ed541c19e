import {selectIsRetailerHasPickupPointFromModule} from '@lmco/smodule-pickup-points';
import type {ShippingMethodButton} from './buttons';
import {SHIPPING_METHOD_BUTTONS_DEFAULT, SHIPPING_METHOD_BUTTONS_PICKUP_POINT} from './buttons';

export const getShippingMethodsItems = ({
  store,
}: {
  readonly store: {readonly retailerId: number | string} | null;
}): readonly ShippingMethodButton[] => {
  if (!store) return [];
  return selectIsRetailerHasPickupPointFromModule(store.retailerId)
    ? SHIPPING_METHOD_BUTTONS_PICKUP_POINT
    : SHIPPING_METHOD_BUTTONS_DEFAULT;
};
