import {CartService} from '@lmco/cart-service';
import {getSupervisor} from '@lmco/core-runtime';
import {noop} from '@lmco/core-utils';
import {getAnalyticsServices} from '@lmco/smodule-analytics';
import {compatApi} from '@lmco/smodule-auth';
import {createOrder} from '@lmco/smodule-current-order';
import {createLogoutContainer, getAuth, watchLeftSessions} from '@lmco/smodule-session';
import {getUserContainer} from '@lmco/smodule-user-info';
import {instanceModuleId, makeCoordinateMsg} from './app-coordinator';
import {leaveCustomersScreens} from './leaving';

/** Whoever has signed in while the service was told of the one who left has a basket, and an address, of their own. */
const forGuest =
  (begin: () => Promise<unknown>): (() => Promise<unknown>) =>
  async () =>
    compatApi.isAuthorized() ? null : begin();

/** From now on every session that ends is cleaned up after, and the app is coordinated for the guest. */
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
      if (isLoggingOut) leaveCustomersScreens();
    });
    // The service may have ended the session before anybody could watch: the guest's house is kept in a cart of their own.
    if (compatApi.isRefused() && CartService.isEnabled)
      CartService.tryToCreateCartWithLastShipAddress().catch(noop);
    watchLeftSessions();
    resolve();
  },
});
