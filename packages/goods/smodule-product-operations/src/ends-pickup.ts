import {CartService} from '@lmco/cart-service';
import type {Env} from '@lmco/core-runtime';
import {EShippingMethodKind} from '@lmco/core-utils';
import {getCurrentOrderFromEnv} from '@lmco/smodule-current-order';
import type {Product} from '@lmco/smodule-products';

/**
 * Whether a product that is brought would have the whole order brought, with the loss of what can only be collected.
 * An order goes one way; where each store has a cart of its own, that of another store stays as it is.
 */
export const endsPickup = ({storeId}: Pick<Product, 'storeId'>, env: Pick<Env, 'state'>): boolean => {
  if (CartService.isEnabled) return false;
  const order = getCurrentOrderFromEnv(env);
  return (
    order?.shippingMethodKind?.toLowerCase() === EShippingMethodKind.PICKUP &&
    order.shipments.every(shipment => Number(shipment.storeId) !== Number(storeId))
  );
};
