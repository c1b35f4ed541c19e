import {stateProvider} from '@lmco/core-runtime';
import {
  FeatureFlagServiceInstance,
  instanceModuleId as flagsId,
  IS_CART_SERVICE_ENABLED,
} from '@lmco/smodule-feature-flags';

const readFlag = (): boolean => FeatureFlagServiceInstance.getFeatureState(IS_CART_SERVICE_ENABLED).enabled;

let isChosen: boolean | undefined;

/** Decides once who keeps the cart: a flag that changes while the app runs would give the customer two of them. */
export const chooseEngine = (): boolean => {
  isChosen = readFlag();
  return isChosen;
};

export const isCartServiceChosen = (): boolean =>
  isChosen ?? (stateProvider.getStateForId(flagsId) !== undefined && readFlag());
