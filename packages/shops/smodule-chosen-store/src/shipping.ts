import {CartService} from '@lmco/cart-service';
import type {Env, StateSource} from '@lmco/core-runtime';
import type {ShipAddress} from '@lmco/core-utils';
import {areShipAddressesEqual, EShippingMethodKind, shippingAddressToKey} from '@lmco/core-utils';
import {getCurrentOrderFromEnv, getLastShippingAddress} from '@lmco/smodule-current-order';

/** Where the order goes, whichever engine keeps it. */
export const getLastShipAddressFromEnv = getLastShippingAddress;

/** The house: another flat there is no other place. */
export const toPlace = (address: ShipAddress | null | undefined): string | null =>
  address ? shippingAddressToKey(address) : null;

export const isTheSameShippingAddress = (
  env: Pick<Env, 'state'>,
  address: ShipAddress | null | undefined,
): boolean => areShipAddressesEqual(getLastShippingAddress(env), address);

const readShippingMethod = (env: Pick<Env, 'state'>): string | undefined =>
  CartService.isEnabled
    ? CartService.getCurrentShippingMethodKind()?.toLowerCase()
    : getCurrentOrderFromEnv(env)?.shippingMethodKind;

export const isTheSameShippingMethod = (env: Pick<Env, 'state'>, method: EShippingMethodKind): boolean =>
  (readShippingMethod(env) ?? EShippingMethodKind.COURIER) === method;

/** How the goods of a store reach the customer, whichever store they look at. */
export const getShippingMethodOf = (from: StateSource, storeId: number): EShippingMethodKind => {
  const order = CartService.isEnabled ? undefined : getCurrentOrderFromEnv(from);
  const method = CartService.isEnabled
    ? CartService.getShippingMethodKindOf(storeId)?.toLowerCase()
    : order?.shipments.some(shipment => shipment.storeId === storeId) && order.shippingMethodKind;
  return method === EShippingMethodKind.PICKUP ? EShippingMethodKind.PICKUP : EShippingMethodKind.COURIER;
};
