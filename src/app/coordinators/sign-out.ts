import {CartService} from '@lmco/cart-service';
import {getSupervisor} from '@lmco/core-runtime';
import {noop} from '@lmco/core-utils';
import {getAnalyticsServices} from '@lmco/smodule-analytics';
import {compatApi} from '@lmco/smodule-auth';
import {createOrder} from '@lmco/smodule-current-order';
import {createLogoutContainer, getAuth, watchLeftSessions} from '@lmco/smodule-session';
import {getUserContainer} from '@lmco/smodule-user-info';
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
    const {User} = getUserContainer();
    const {forceLogoutUseCase} = createLogoutContainer({
      Auth: getAuth(),
      User,
      OrderService: {createOrder: forGuest(createOrder)},
      CartService: CartService.isEnabled
        ? {
            tryToCreateCartWithLastShipAddress: forGuest(() =>
              CartService.tryToCreateCartWithLastShipAddress(),
            ),
          }
        : undefined,
      AnalyticsService: {logout: params => getAnalyticsServices().analyticsService.logout(params)},
      afterForceLogout: async () => getSupervisor().dispatch(instanceModuleId, makeCoordinateMsg({})),
    });
    forceLogoutUseCase.observe().subscribe(({isLoggingOut}) => {
      if (isLoggingOut) closeCustomerScreens();
    });
    // The server may have ended the session before this subscription. The guest then gets a new cart, which
    // keeps the address.
    if (compatApi.isRefused() && CartService.isEnabled)
      CartService.tryToCreateCartWithLastShipAddress().catch(noop);
    watchLeftSessions();
    resolve();
  },
});
