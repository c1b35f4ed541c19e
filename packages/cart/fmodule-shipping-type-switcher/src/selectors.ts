import {CartService} from '@lmco/cart-service';
import type {Env, StateProvider, StateSource} from '@lmco/core-runtime';
import {
  getIsCSShippingMethodSwitchAvailableByEnv,
  getIsCSShippingMethodSwitchAvailableByStateProvider,
} from '@lmco/fmodule-cart-service-shipping-method-switcher';
import type {CurrentOrder} from '@lmco/smodule-current-order';
import {getCurrentOrderFromEnv, getCurrentOrderFromStateProvider} from '@lmco/smodule-current-order';
import {shippingSwitcher} from './ids';

/** There is something to carry. */
const isCarried = (order: CurrentOrder | undefined, storeId: number | undefined): boolean =>
  order?.shipments.some(shipment => shipment.storeId === storeId && !shipment.isDigital) ?? false;

/** At another address another store brings the goods: the customer has never chosen it, but the cart knows it. */
const isCollectedByCart = (storeId: number | undefined): boolean =>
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
  const {orderNumber, storeIds = []} = shippingSwitcher.read(from)?.switched ?? {};
  return order?.number === orderNumber && storeId !== undefined && storeIds.includes(storeId);
};

/** Whether the store both sends what is ordered there and lets it be collected. */
export const selectIsShippingTypeSwitcherEnabled = (
  provider: StateProvider,
  storeId: number | undefined,
): boolean => {
  const order = getCurrentOrderFromStateProvider(provider);
  return (
    isCarried(order, storeId) &&
    (hasSwitched(provider, order, storeId) ||
      getIsCSShippingMethodSwitchAvailableByStateProvider(provider, storeId) ||
      isCollectedByCart(storeId))
  );
};

export const selectIsShippingTypeSwitcherEnabledFromEnv = (
  env: Pick<Env, 'state'>,
  storeId: number | undefined,
): boolean => {
  const order = getCurrentOrderFromEnv(env);
  return (
    isCarried(order, storeId) &&
    (hasSwitched(env, order, storeId) ||
      getIsCSShippingMethodSwitchAvailableByEnv(env, storeId) ||
      isCollectedByCart(storeId))
  );
};

export const selectIsTransferring = (from: StateSource): boolean =>
  shippingSwitcher.read(from)?.transfer !== undefined;

/**
 * Where the order is going, as the switcher shows it. Who is asked whether to leave goods behind hasn't agreed to go there yet,
 * and who answers no stays where they were.
 */
export const selectNextWay = (from: StateSource): string | undefined => {
  const {target, losses, sent} = shippingSwitcher.read(from)?.transfer ?? {};
  return losses && !sent ? undefined : target;
};
