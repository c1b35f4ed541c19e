import type {CoordinatorType} from '@lmco/fmodule-coordinator-error';
import {spawnCartAuthCoordinator} from '@lmco/smodule-cart-auth-coordinator';
import {ERROR_SCREEN_NAME, INITIAL_SCREEN, navigationService, service} from '@lmco/smodule-navigation';
import {getStartupModule, makeServicesSettledMsg, tellStartupFinished} from '@lmco/smodule-startup';
import {goOnAfterStart} from './after-start';
import {isStartupFinished, runStartupFlow} from './startup-flow';

/**
 * Brings the shared services up. After a failure the first screen leads to the error screen, where a tap starts this
 * again; from there the first screen opens anew.
 */
export const startStartupCoordinator = async (): Promise<void> => {
  await runStartupFlow().finally(() => getStartupModule()?.dispatch(makeServicesSettledMsg()));
  tellStartupFinished();
  goOnAfterStart();
  if (navigationService.getCurrentRoute()?.name === ERROR_SCREEN_NAME)
    service.reset({index: 0, routes: [{name: INITIAL_SCREEN}]});
};

/** Coordinates the app anew after its start: by way of the first screen, from what is known now. */
export const startAppCoordinator = async (): Promise<void> => {
  if (!isStartupFinished()) return startStartupCoordinator();
  service.reset({index: 0, routes: [{name: INITIAL_SCREEN}]});
};

/** Has the way from the cart to the checkout ready again. Where it has failed the customer begins at the first screen. */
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
