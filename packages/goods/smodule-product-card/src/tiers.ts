import {LOYALTY_INTERFACE_BMPL_DISCOUNT, publicFeatureFlagsApi} from '@lmco/smodule-feature-flags';

/** Whether the customer reads from how many packs on they cost less. */
export const areTiersTold = (): boolean =>
  publicFeatureFlagsApi.getFeatureState(LOYALTY_INTERFACE_BMPL_DISCOUNT).first.enabled;
