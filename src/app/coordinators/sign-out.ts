import {CartService} from '@lmco/cart-service';
import {getSupervisor} from '@lmco/core-runtime';
import {forgetRecentSearches} from '@lmco/fmodule-search-suggestions';
import {getAnalyticsServices} from '@lmco/smodule-analytics';
import {createOrder} from '@lmco/smodule-current-order';
import {ErrorMonitor} from '@lmco/smodule-monitoring';
import {createLogoutContainer, getAuth, watchLeftSessions} from '@lmco/smodule-session';
import {getUserContainer} from '@lmco/smodule-user-info';
import {instanceModuleId, makeCoordinateMsg} from './app-coordinator';
import {leaveCustomersScreens} from './leaving';

/** From now on every session that ends is cleaned up after, and the app is coordinated for the guest. */
export const makeSignOutWatch = () => ({
  id: 'sign-out',
  run: (resolve: () => void): void => {
    const {User} = getUserContainer();
    const {forceLogoutUseCase} = createLogoutContainer({
      Auth: getAuth(),
      User,
      OrderService: {createOrder},
      CartService: CartService.isEnabled ? CartService : undefined,
      AnalyticsService: {logout: params => getAnalyticsServices().analyticsService.logout(params)},
      afterForceLogout: async () => getSupervisor().dispatch(instanceModuleId, makeCoordinateMsg({})),
    });
    forceLogoutUseCase.observe().subscribe(({isLoggingOut}) => {
      if (!isLoggingOut) return;
      leaveCustomersScreens();
      forgetRecentSearches().catch(ErrorMonitor.captureException);
    });
    watchLeftSessions();
    resolve();
  },
});
