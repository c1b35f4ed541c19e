import {CartService} from '@lmco/cart-service';
import type {Env, StateProvider, StateSource} from '@lmco/core-runtime';
import {
  getIsCSShippingMethodSwitchAvailableByEnv,
  getIsCSShippingMethodSwitchAvailableByStateProvider,
} from '@lmco/fmodule-cart-service-shipping-method-switcher';
import type {CurrentOrder} from '@lmco/smodule-current-order';
import {getCurrentOrderFromEnv, getCurrentOrderFromStateProvider} from '@lmco/smodule-current-order';
import {shippingSwitcher} from './ids';

/** Whether there is something to deliver. */
const hasGoodsToDeliver = (order: CurrentOrder | undefined, storeId: number | undefined): boolean =>
  order?.shipments.some(shipment => shipment.storeId === storeId && !shipment.isDigital) ?? false;

/**
 * Whether the store offers pickup according to the cart. After a change of address, another store has the
 * products, which the customer has never chosen.
 */
const isPickupOfferedByCart = (storeId: number | undefined): boolean =>
  CartService.isEnabled &&
  (CartService.getExtendedCartLegacy()
    ?.stores.find(({id}) => Number(id) === storeId)
    ?.activeShippingMethods?.some(({kind}) => kind === 'PICKUP') ??
    false);

const hasSwitched = (
  from: StateSource,
  order: CurrentOrder | undefined,
  storeId: number | undefined,
): boolean => {
  const {orderNumber, storeIds = []} = shippingSwitcher.read(from)?.switchedStores ?? {};
  return order?.number === orderNumber && storeId !== undefined && storeIds.includes(storeId);
};

/** Whether the store offers both delivery and pickup for what is ordered there. */
export const selectIsShippingTypeSwitcherEnabled = (
  provider: StateProvider,
  storeId: number | undefined,
): boolean => {
  const order = getCurrentOrderFromStateProvider(provider);
  return (
    hasGoodsToDeliver(order, storeId) &&
    (hasSwitched(provider, order, storeId) ||
      getIsCSShippingMethodSwitchAvailableByStateProvider(provider, storeId) ||
      isPickupOfferedByCart(storeId))
  );
};

export const selectIsShippingTypeSwitcherEnabledFromEnv = (
  env: Pick<Env, 'state'>,
  storeId: number | undefined,
): boolean => {
  const order = getCurrentOrderFromEnv(env);
  return (
    hasGoodsToDeliver(order, storeId) &&
    (hasSwitched(env, order, storeId) ||
      getIsCSShippingMethodSwitchAvailableByEnv(env, storeId) ||
      isPickupOfferedByCart(storeId))
  );
};

export const selectIsTransferring = (from: StateSource): boolean =>
  shippingSwitcher.read(from)?.transfer !== undefined;

/**
 * Returns the delivery method that the order is changing to, as the switcher shows it. While the customer is
 * asked about products that would be left behind, they haven't agreed yet, so it is `undefined`.
 */
export const selectNextDeliveryMethod = (from: StateSource): string | undefined => {
  const {target, losses, sent} = shippingSwitcher.read(from)?.transfer ?? {};
  return losses && !sent ? undefined : target;
};
