import './texts';
import {CartService} from '@lmco/cart-service';
import type {Env} from '@lmco/core-runtime';
import {provideEnv, stateProvider, waitUntil} from '@lmco/core-runtime';
import {translate} from '@lmco/core-translation';
import {checkOrOpenAdultDialogZerp2, getIsAgeConfirmed} from '@lmco/smodule-adult';
import {
  getChosenStoreFromEnv,
  getChosenStoreIdFromEnv,
  setSelectedStoreById,
} from '@lmco/smodule-chosen-store';
import {getLastShippingAddress} from '@lmco/smodule-current-order';
import {isNotFoundError} from '@lmco/smodule-http';
import {ErrorMonitor} from '@lmco/smodule-monitoring';
import {confirmLeaving, navigationService, storeScreenName} from '@lmco/smodule-navigation';
import {
  notificationConsentsDeepLinkNavigator,
  notificationHistoryDeepLinkNavigator,
} from '@lmco/smodule-notifications';
import {isOwnOrder} from '@lmco/smodule-order-repository';
import type {OrderWidget} from '@lmco/smodule-order-widgets';
import {
  makeFetchOrderWidgetsMsg,
  orderWidgets,
  orderWidgetsMsgs,
  spawnOrderWidgetsModule,
} from '@lmco/smodule-order-widgets';
import type {DeeplinkEventData} from '@lmco/smodule-root';
import {publicRootApi} from '@lmco/smodule-root';
import {createSelectRestaurantApiDeprecated} from '@lmco/smodule-select-restaurant';
import {deprecatedSnackbarApi} from '@lmco/smodule-snackbar';
import {findRetailerName, PRODUCT_CENTRIC_FILTERS} from '@lmco/smodule-stores';
import {getUserInfoReadyFromEnvOptional} from '@lmco/smodule-user-info';
import {b2bNewCompanyDeepLinkNavigator, b2bRegistrationDeepLinkNavigator} from './navigators/business';
import {createDeepLinkNavigationDispatcher} from './navigators/dispatcher';
import {createDeepLinkNavigatorMap} from './navigators/map';
import type {LinkServices} from './services';
import {findStoreLabel, getStoreFilters} from './store-filters';
import {initDeprecatedDeepLinkSubscriptions} from './subscriptions';
import {EDeepLinkNavigatorType} from './types';

/** How long the retry button stays visible, so that the network can recover. In milliseconds. */
const RETRY_BUTTON_MS = 15_000;

const notify = (text: string): void => deprecatedSnackbarApi.showSnackbar({text});

const navigators = createDeepLinkNavigatorMap({
  navigation: navigationService,
  translate,
  getShippingAddress: () => getLastShippingAddress(provideEnv('deeplinks', undefined)),
  productCentricStoreTypes: PRODUCT_CENTRIC_FILTERS,
  selectStore: async ({id}, from) => (await confirmLeaving()) && setSelectedStoreById(id, from),
  retailerInformation: {
    getCurrentRetailerId: async () => getChosenStoreFromEnv(stateProvider)?.retailer.serverId ?? 0,
    getRetailerName: async retailerId => findRetailerName(stateProvider, retailerId),
  },
  ageGate: {
    isAgeConfirmed: () => getIsAgeConfirmed(provideEnv('deeplinks', undefined)),
    checkOrOpenAdultDialogZerp2,
  },
  makeFeatureNavigators: links => ({
    [EDeepLinkNavigatorType.NOTIFICATION_HISTORY]: notificationHistoryDeepLinkNavigator(links),
    [EDeepLinkNavigatorType.NOTIFICATION_CONSENTS]: notificationConsentsDeepLinkNavigator(links),
    [EDeepLinkNavigatorType.B2B_NEW_COMPANY]: b2bNewCompanyDeepLinkNavigator(links),
    [EDeepLinkNavigatorType.B2B_REGISTRATION]: b2bRegistrationDeepLinkNavigator(links),
  }),
});

const {dispatch} = createDeepLinkNavigationDispatcher(navigators, () =>
  navigationService.navigate(storeScreenName),
);

const makeReopenRequest = ({deeplink, extra, isOwn = false}: DeeplinkEventData) => ({
  url: deeplink.deeplink,
  extra,
  isOwn,
});

/** The request failed, but the order may well belong to the customer, so a button offers a retry. */
const showRetrySnackbar = (event: DeeplinkEventData): void =>
  deprecatedSnackbarApi.showSnackbar({
    text: translate('deepLinks.orderNotOpened'),
    buttons: [{text: translate('deepLinks.retry'), ...publicRootApi.openOnPress(makeReopenRequest(event))}],
    options: {timeout: RETRY_BUTTON_MS},
  });

const makeAppServices = (env: Env, event: DeeplinkEventData): LinkServices => ({
  postAuthorizationInvoker: publicRootApi.openAfterSignIn(makeReopenRequest(event)),
  isUserAuthorized: () => env.isAuthorized,
  isAddressExist: () => getLastShippingAddress(env) !== null,
  getLastShipAddress: () => getLastShippingAddress(env) ?? undefined,
  checkInitialDeepLink: () => event.isInitial,
  notificationHandler: notify,
  translate: key => translate(key),
  handle404: (error, text) => (isNotFoundError(error) ? notify(text) : showRetrySnackbar(event)),
  dispatch,
  openRestaurant: createSelectRestaurantApiDeprecated().selectRetailer,

  getUserInfo: () => getUserInfoReadyFromEnvOptional(env)?.data.userInfo,
  getCurrentStoreId: () => getChosenStoreIdFromEnv(env) ?? undefined,
  getStoreFilters,
  findStoreLabel,
  // By now the delivery address is known, and nothing else of the order is needed.
  syncCurrentOrder: async () => {},
  getIsValidOrder: isOwnOrder,
  // Products that the bank has ordered by itself are no longer in the cart.
  checkDolyameInstallmentAutoCompletion: didAutocompleteOrder => {
    if (didAutocompleteOrder) CartService.fetchExtendedCart().catch(ErrorMonitor.captureException);
  },
  fetchOrderWidgets: async () => {
    const [, handle] = await spawnOrderWidgetsModule();
    handle.dispatch(makeFetchOrderWidgetsMsg({}));
    const {data} = await waitUntil(
      handle,
      ({type, data}) => type === 'READY' && data.orderWidgets !== undefined,
    );
    return data.orderWidgets ?? [];
  },
  navigateToAdditionalStack: ({additionalOrder, mergeModeSource: source}) => {
    const widget = additionalOrder as OrderWidget;
    const {number: shipmentNumber, orderNumber} = widget;
    orderWidgets.dispatch(
      orderWidgetsMsgs.ACTION_PRESSED({
        kind: 'additionalOrder',
        shipmentNumber,
        orderNumber,
        source,
        item: widget,
      }),
    );
  },
});

export const typedLinkHandler = initDeprecatedDeepLinkSubscriptions(makeAppServices);
