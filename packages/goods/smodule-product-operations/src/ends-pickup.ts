import {CartService} from '@lmco/cart-service';
import type {Env} from '@lmco/core-runtime';
import {EShippingMethodKind} from '@lmco/core-utils';
import {getCurrentOrderFromEnv} from '@lmco/smodule-current-order';
import type {Product} from '@lmco/smodule-products';

/**
 * Whether adding a delivered product would switch the whole order from pickup to delivery, and remove the
 * products that can only be picked up. If each store has its own cart, the others aren't affected.
 */
export const wouldEndPickup = ({storeId}: Pick<Product, 'storeId'>, env: Pick<Env, 'state'>): boolean => {
  if (CartService.isEnabled) return false;
  const order = getCurrentOrderFromEnv(env);
  return (
    order?.shippingMethodKind?.toLowerCase() === EShippingMethodKind.PICKUP &&
    order.shipments.every(shipment => Number(shipment.storeId) !== Number(storeId))
  );
};
