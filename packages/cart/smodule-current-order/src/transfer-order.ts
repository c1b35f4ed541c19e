import type {DeliveryAddress} from '@lmco/cart-service';
import {CartService, MoveDeclinedError} from '@lmco/cart-service';
import type {EShippingMethodKind} from '@lmco/core-utils';
import {loadClient} from './address';

export type Transfer = {
  readonly shippingAddress: DeliveryAddress;
  readonly shippingMethod: EShippingMethodKind;
  readonly storeId: string | number;
  /** The retailer of the store, if it is known. */
  readonly retailerId?: string | undefined;
};

/**
 * Moves the order to an address, with a store and a delivery method. Returns whether that succeeded, and
 * throws if the customer declines.
 */
export const transferOrder = async ({
  shippingAddress,
  shippingMethod,
  storeId,
  retailerId,
}: Transfer): Promise<boolean> => {
  try {
    if (!CartService.isEnabled) {
      const destination = {shippingMethodKind: shippingMethod, pickupStoreId: storeId, retailerId};
      await (await loadClient()).moveTo(shippingAddress, destination);
      return true;
    }
    await CartService.moveTo(shippingAddress, {
      shippingMethodKind: shippingMethod.toUpperCase(),
      storeId: String(storeId),
      retailerId,
    });
    return true;
  } catch (error) {
    if (error instanceof MoveDeclinedError) throw error;
    return false;
  }
};
