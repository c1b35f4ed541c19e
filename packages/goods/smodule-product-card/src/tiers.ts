import {LOYALTY_INTERFACE_BMPL_DISCOUNT, publicFeatureFlagsApi} from '@lmco/smodule-feature-flags';

/** Whether to show from how many packs a product is cheaper. */
export const shouldShowQuantityDiscount = (): boolean =>
  publicFeatureFlagsApi.getFeatureState(LOYALTY_INTERFACE_BMPL_DISCOUNT).first.enabled;
