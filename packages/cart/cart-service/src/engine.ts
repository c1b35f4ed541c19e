import {stateProvider} from '@lmco/core-runtime';
import {
  FeatureFlagServiceInstance,
  instanceModuleId as flagsId,
  IS_CART_SERVICE_ENABLED,
  STARTING_DISABLE_LOSSES_CHECK,
} from '@lmco/smodule-feature-flags';

const readFlag = (flag: {readonly name: string} = IS_CART_SERVICE_ENABLED): boolean =>
  FeatureFlagServiceInstance.getFeatureState(flag).enabled;
const areFlagsKnown = (): boolean => stateProvider.getStateForId(flagsId) !== undefined;

let isChosen: boolean | undefined;

/**
 * Decides once whether this module keeps the cart. If the flag could change while the app runs, the customer
 * would have two carts.
 */
export const chooseEngine = (): boolean => {
  isChosen = readFlag();
  return isChosen;
};

export const isCartServiceChosen = (): boolean => isChosen ?? (areFlagsKnown() && readFlag());

/** Whether the cart moves without a question about the products that would be lost. */
export const isLossesCheckOff = (): boolean => areFlagsKnown() && readFlag(STARTING_DISABLE_LOSSES_CHECK);
