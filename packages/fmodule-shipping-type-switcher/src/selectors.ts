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

/** Whether the store both sends what is ordered there and lets it be collected. */
export const selectIsShippingTypeSwitcherEnabled = (
  provider: StateProvider,
  storeId: number | undefined,
): boolean =>
  isCarried(getCurrentOrderFromStateProvider(provider), storeId) &&
  getIsCSShippingMethodSwitchAvailableByStateProvider(provider, storeId);

export const selectIsShippingTypeSwitcherEnabledFromEnv = (
  env: Pick<Env, 'state'>,
  storeId: number | undefined,
): boolean =>
  isCarried(getCurrentOrderFromEnv(env), storeId) && getIsCSShippingMethodSwitchAvailableByEnv(env, storeId);

export const selectIsTransferring = (from: StateSource): boolean =>
  shippingSwitcher.read(from)?.transfer !== undefined;
