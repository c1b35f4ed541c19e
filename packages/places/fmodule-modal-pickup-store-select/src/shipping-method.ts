import {CartService} from '@lmco/cart-service';
import type {Env} from '@lmco/core-runtime';
import {getCurrentOrderFromEnv} from '@lmco/smodule-current-order';
import {FeatureFlags, publicFeatureFlagsApi} from '@lmco/smodule-feature-flags';

export const PICKUP = 'pickup';

/** How the customer gets the goods now; who has none yet looks for a place to collect them from. */
export const getCurrentShippingMethod = (env: Pick<Env, 'state'>): string => {
  const [{enabled}] = publicFeatureFlagsApi.getFeatureState(FeatureFlags.IS_CART_SERVICE_ENABLED);
  const kind = enabled
    ? CartService.getCurrentShippingMethodKind()
    : getCurrentOrderFromEnv(env)?.shippingMethodKind;
  return (kind || PICKUP).toLowerCase();
};
