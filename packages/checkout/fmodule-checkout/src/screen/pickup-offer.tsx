import {EShippingMethodKind} from '@lmco/core-utils';
import {choosePickup} from '@lmco/fmodule-shipping-type-switcher';
import {getFirstCurrentShipment} from '@lmco/smodule-current-order';
import {CheckoutPickupPointBanner} from '@lmco/smodule-pickup-points/views';
import {useOrder} from './use-order';

/** Suggests free pickup nearby to customers who have chosen delivery. */
export const PickupOffer = () => {
  const order = useOrder();
  const {retailer, storeId} = getFirstCurrentShipment(order) ?? {};
  return order?.shippingMethodKind === EShippingMethodKind.COURIER ? (
    <CheckoutPickupPointBanner
      retailerId={retailer?.id}
      onPress={() => choosePickup({source: 'checkout', currentShipmentStoreId: storeId})}
    />
  ) : null;
};
