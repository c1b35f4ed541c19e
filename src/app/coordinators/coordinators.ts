import type {CoordinatorType} from '@lmco/fmodule-coordinator-error';
import {spawnCartAuthCoordinator} from '@lmco/smodule-cart-auth-coordinator';
import {ERROR_SCREEN_NAME, INITIAL_SCREEN, navigationService, service} from '@lmco/smodule-navigation';
import {getStartupModule, makeServicesSettledMsg, notifyStartupFinished} from '@lmco/smodule-startup';
import {startRemainingFeatures} from './after-start';
import {isStartupFinished, runStartupFlow} from './startup-flow';

/**
 * Starts the shared modules. If they fail, the first screen opens the error screen, where the customer can
 * call this again. The first screen is then opened again.
 */
export const startStartupCoordinator = async (): Promise<void> => {
  await runStartupFlow().finally(() => getStartupModule()?.dispatch(makeServicesSettledMsg()));
  notifyStartupFinished();
  startRemainingFeatures();
  if (navigationService.getCurrentRoute()?.name === ERROR_SCREEN_NAME)
    service.reset({index: 0, routes: [{name: INITIAL_SCREEN}]});
};

/** Coordinates the app again after its start, by opening the first screen with the data known so far. */
export const startAppCoordinator = async (): Promise<void> => {
  if (!isStartupFinished()) return startStartupCoordinator();
  service.reset({index: 0, routes: [{name: INITIAL_SCREEN}]});
};

/**
 * Starts the module that leads from the cart to the checkout. If that failed before, the customer continues
 * on the first screen.
 */
export const startCartAuthCoordinator = async (): Promise<void> => {
  await spawnCartAuthCoordinator();
  if (navigationService.getCurrentRoute()?.name === ERROR_SCREEN_NAME)
    service.reset({index: 0, routes: [{name: INITIAL_SCREEN}]});
};

const START: Readonly<Record<CoordinatorType, () => Promise<void>>> = {
  STARTUP: startStartupCoordinator,
  APP: startAppCoordinator,
  CART_AUTH: startCartAuthCoordinator,
};

export const startCoordinator = async (coordinatorType: string): Promise<void> => {
  if (Object.hasOwn(START, coordinatorType)) await START[coordinatorType as CoordinatorType]();
};
