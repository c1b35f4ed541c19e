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

/** Decides once who keeps the cart: a flag that changes while the app runs would give the customer two of them. */
export const chooseEngine = (): boolean => {
  isChosen = readFlag();
  return isChosen;
};

export const isCartServiceChosen = (): boolean => isChosen ?? (areFlagsKnown() && readFlag());

/** Whether carts move without anybody asking what that costs. */
export const isLossesCheckOff = (): boolean => areFlagsKnown() && readFlag(STARTING_DISABLE_LOSSES_CHECK);
