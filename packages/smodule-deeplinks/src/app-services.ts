import './texts';
import type {Env} from '@lmco/core-runtime';
import {translate} from '@lmco/core-translation';
import {getChosenStoreIdFromEnv} from '@lmco/smodule-chosen-store';
import {getLastShippingAddress} from '@lmco/smodule-current-order';
import {EResponseStatusCode, HttpErrorImpl} from '@lmco/smodule-http';
import {navigationService, storeScreenName} from '@lmco/smodule-navigation';
import type {DeeplinkEventData} from '@lmco/smodule-root';
import {deprecatedSnackbarApi} from '@lmco/smodule-snackbar';
import {getUserInfoReadyFromEnvOptional} from '@lmco/smodule-user-info';
import {createDeepLinkNavigationDispatcher} from './navigators/dispatcher';
import {createDeepLinkNavigatorMap} from './navigators/map';
import type {LinkServices} from './services';
import {initDeprecatedDeepLinkSubscriptions} from './subscriptions';

const notify = (text: string): void => deprecatedSnackbarApi.showSnackbar({text});

const navigators = createDeepLinkNavigatorMap({
  navigation: navigationService,
  translate,
  // Awaits its feature: the choice of a store, with the names of the retailers.
  selectStore: async () => {},
  retailerInformation: {getCurrentRetailerId: async () => 0, getRetailerName: async () => undefined},
  // Awaits its feature: the age gate. Until then there is nothing restricted to see.
  ageGate: {isAgeConfirmed: () => true, checkOrOpenAdultDialogZerp2: (_check, onConfirmed) => onConfirmed()},
  // Awaits its feature: the cart, the choice of retailers, the searches, the promo codes, the notifications and the
  // business accounts bring `ofFeatures` their navigators. Until then their links lead to the main page.
});

const {dispatch} = createDeepLinkNavigationDispatcher(navigators, () =>
  navigationService.navigate(storeScreenName),
);

const makeAppServices = (env: Env, {isInitial}: DeeplinkEventData): LinkServices => ({
  isUserAuthorized: () => env.isAuthorized,
  isAddressExist: () => getLastShippingAddress(env) !== null,
  getLastShipAddress: () => getLastShippingAddress(env) ?? undefined,
  checkInitialDeepLink: () => isInitial,
  notificationHandler: notify,
  translate: key => translate(key),
  handle404: (error, text) => {
    const isNotFound = error instanceof HttpErrorImpl && error.status === EResponseStatusCode.NOT_FOUND;
    notify(isNotFound ? text : translate('root.errors.somethingWentWrong'));
  },
  dispatch,

  getUserInfo: () => getUserInfoReadyFromEnvOptional(env)?.data.userInfo,
  getCurrentStoreId: () => getChosenStoreIdFromEnv(env) ?? undefined,
  // Awaits its feature: stores and their filters. Until then a link's filters are taken as they are.
  getStoreFilters: async filters => filters,
  findStoreLabel: async deliveryFilter => deliveryFilter,
  // Awaits its feature: orders. Until then the link leads on, to the main page.
  syncCurrentOrder: async () => {},
  getIsValidOrder: async () => true,
  checkDolyameInstallmentAutoCompletion: () => {},
  fetchOrderWidgets: async () => [],
  navigateToAdditionalStack: () => {},
});

export const typedLinkHandler = initDeprecatedDeepLinkSubscriptions(makeAppServices);
