import {CartService} from '@lmco/cart-service';
import {getSupervisor, provideEnv} from '@lmco/core-runtime';
import {noop, retryUntilSuccess} from '@lmco/core-utils';
import {instanceModuleId as analyticsId, makeTrackEventMsg} from '@lmco/smodule-analytics';
import {compatApi} from '@lmco/smodule-auth';
import {createOrder} from '@lmco/smodule-current-order';
import {createLogoutContainer} from '@lmco/smodule-session';
import {getUserInfoFromEnv, getUserInfoFromState} from '@lmco/smodule-user-info';
import {instanceModuleId, makeCoordinateMsg} from './app-coordinator';
import {closeCustomerScreens} from './customer-screens';

/**
 * Skips the work if another customer has signed in while the sign-out request was running, because they have
 * their own cart and address.
 */
const forGuest =
  (begin: () => Promise<unknown>): (() => Promise<unknown>) =>
  async () =>
    compatApi.isAuthorized() ? null : begin();

/** Creates the step that cleans up after every session that ends, and prepares the app for the guest. */
export const makeSignOutWatch = () => ({
  id: 'sign-out',
  run: (resolve: () => void): void => {
    const {forceLogoutUseCase} = createLogoutContainer({
      Auth: {
        signOut: async accessToken =>
          (await retryUntilSuccess(() => import('./end-session'))).endSession(accessToken),
      },
      User: {getUserInfo: () => getUserInfoFromState(getUserInfoFromEnv(provideEnv('sign-out', undefined)))},
      OrderService: {createOrder: forGuest(createOrder)},
      CartService: CartService.isEnabled
        ? {
            tryToCreateCartWithLastShipAddress: forGuest(() =>
              CartService.tryToCreateCartWithLastShipAddress(),
            ),
          }
        : undefined,
      AnalyticsService: {
        logout: params => getSupervisor().dispatch(analyticsId, makeTrackEventMsg('Logout', params)),
      },
      afterForceLogout: async () => getSupervisor().dispatch(instanceModuleId, makeCoordinateMsg({})),
    });
    forceLogoutUseCase.observe().subscribe(({isLoggingOut}) => {
      if (isLoggingOut) closeCustomerScreens();
    });
    // The server may have ended the session before this subscription. The guest then gets a new cart, which
    // keeps the address.
    if (compatApi.isRefused() && CartService.isEnabled)
      CartService.tryToCreateCartWithLastShipAddress().catch(noop);
    resolve();
  },
});
