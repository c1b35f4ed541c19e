import {CartService} from '@lmco/cart-service';
import type {Env} from '@lmco/core-runtime';
import {analyticsInstId, getTraitsSelector} from '@lmco/smodule-analytics';
import {getCurrentOrderFromEnv} from '@lmco/smodule-current-order';

/** Returns the advertising id of the device, if the customer allows it. */
export const getAdIdFromEnv = (env: Pick<Env, 'state' | 'platform'>): string | undefined => {
  const state = env.state.get(analyticsInstId);
  const traits = state && getTraitsSelector(state);
  const id = env.platform === 'ios' ? traits?.idfa : traits?.gpsAdid || traits?.oaid;
  return typeof id === 'string' && id !== '' ? id : undefined;
};

/** Returns the delivery method of the current cart. */
export const getShippingMethodKind = (
  env: Pick<Env, 'state'>,
  isCartServiceEnabled: boolean = CartService.isEnabled,
): 'by_courier' | 'pickup' => {
  const kind = isCartServiceEnabled
    ? CartService.getCurrentShippingMethodKind()
    : getCurrentOrderFromEnv(env)?.shippingMethodKind;
  return kind?.toLowerCase() === 'pickup' ? 'pickup' : 'by_courier';
};
