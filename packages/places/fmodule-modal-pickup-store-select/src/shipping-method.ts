import {CartService} from '@lmco/cart-service';
import type {Env} from '@lmco/core-runtime';
import {getCurrentOrderFromEnv} from '@lmco/smodule-current-order';
import {FeatureFlags, publicFeatureFlagsApi} from '@lmco/smodule-feature-flags';

export const PICKUP = 'pickup';

/** Returns the current delivery method, or pickup if there is none. */
export const getCurrentShippingMethod = (env: Pick<Env, 'state'>): string => {
  const [{enabled}] = publicFeatureFlagsApi.getFeatureState(FeatureFlags.IS_CART_SERVICE_ENABLED);
  const kind = enabled
    ? CartService.getCurrentShippingMethodKind()
    : getCurrentOrderFromEnv(env)?.shippingMethodKind;
  return (kind || PICKUP).toLowerCase();
};
