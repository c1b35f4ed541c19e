import {EDolyameInstallmentDeeplinkStates} from '@lmco/core-utils';
import {EMergeModeOpenedSource} from '@lmco/smodule-analytics';
import {ErrorMonitor} from '@lmco/smodule-monitoring';
import type {LinkServices, RestaurantToOpen, StoreFilters} from './services';
import type {Place, Target} from './targets';
import {target} from './targets';
import type {LinkParams, TypedLink, TypedLinkKind} from './typed-links';
import {EDeepLinkType, EDeepLinkNavigatorType as To} from './types';

type MaybeTarget = Target | undefined;
type Handlers = {
  readonly [Kind in TypedLinkKind]?: (params: LinkParams[Kind]) => MaybeTarget | Promise<MaybeTarget>;
};

type RestaurantLink = Omit<RestaurantToOpen, 'source'> & {readonly source: string | undefined};

const BANK_ID = 'olvabank';

/** Checks what a typed link requires, and then opens its target. */
export const createTypedLinkHandler = (services: LinkServices) => {
  const {isUserAuthorized, isAddressExist, postAuthorizationInvoker} = services;
  const notify = (key: string): void => services.notificationHandler(services.translate(key));
  const map = (): MaybeTarget => target(To.MAP);
  const signIn = (): MaybeTarget => target(To.AUTH, {isUserAuthorized: false, postAuthorizationInvoker});
  const getCurrentPlace = (): Place => ({
    shipAddress: services.getLastShipAddress(),
    storeId: services.getCurrentStoreId(),
  });

  const checkOrderInstallmentPlan = (state: string | undefined): void => {
    if (state === EDolyameInstallmentDeeplinkStates.APPROVED) notify('deepLinks.installmentPlanApproved');
    if (state === EDolyameInstallmentDeeplinkStates.NOT_APPROVED)
      notify('deepLinks.installmentPlanNotApproved');
  };

  const checkFilters = async (filters: StoreFilters, mustNotify = true): Promise<StoreFilters> => {
    const available = await services.getStoreFilters(filters);
    if (typeof available === 'object') return available;
    if (available === undefined || mustNotify) {
      notify('storeScreen.snackBarMessageDeepLink.notAvailableCategory');
    }
    return available === undefined ? {} : {deliveryFilter: available};
  };

  const openOrder = async (params: LinkParams[typeof EDeepLinkType.ORDER]): Promise<MaybeTarget> => {
    const {orderNumber, shipmentNumber, installmentPlanState, didAutocompleteOrder} = params;
    if (!isUserAuthorized()) {
      if (services.checkInitialDeepLink()) return undefined;
      if (!isAddressExist()) return map();
      notify('deepLinks.orderNotFound');
      return undefined;
    }
    let isValid: boolean;
    try {
      isValid = await services.getIsValidOrder(orderNumber, shipmentNumber);
    } catch (error) {
      services.handle404(error, services.translate('deepLinks.orderNotFound'));
      return undefined;
    }
    if (!isValid) {
      notify('deepLinks.orderNotFound');
      return undefined;
    }
    checkOrderInstallmentPlan(installmentPlanState);
    services.checkDolyameInstallmentAutoCompletion(didAutocompleteOrder);
    return target(To.ORDER, {
      orderId: orderNumber,
      shipmentId: '',
      shipmentNumber,
      installmentPlanState,
      didAutocompleteOrder,
    });
  };

  const selectRetailer = async (
    params: LinkParams[typeof EDeepLinkType.RETAILER_SELECTION],
  ): Promise<MaybeTarget> => {
    const {deliveryFilter, storeFilter, labelUuids, retailerId, storeType, source} = params;
    await services.syncCurrentOrder();
    if (!isAddressExist()) {
      notify('storeScreen.snackBarMessageDeepLink.specifyAddress');
      return map();
    }
    const openList = (filters: StoreFilters): MaybeTarget =>
      target(To.RETAILER_SELECTION, {
        isAddressExist: true,
        labelUuids,
        retailerId,
        storeType,
        source,
        ...filters,
      });
    if (!deliveryFilter) return openList({});
    // Labels only describe stores that deliver, while other stores may offer pickup.
    if (deliveryFilter === 'pickup') return openList({deliveryFilter, ...(storeFilter && {storeFilter})});
    if (storeFilter) return openList(await checkFilters({deliveryFilter, storeFilter}));
    // A single filter other than "pickup" is a category of stores.
    const label = await services.findStoreLabel(deliveryFilter);
    const filters = await checkFilters({deliveryFilter: 'all', storeFilter: label ?? ''}, false);
    return openList(filters.storeFilter ? filters : {deliveryFilter: label});
  };

  const addToOrder = async ({
    orderNumber,
  }: LinkParams[typeof EDeepLinkType.ADDITIONAL_ORDER]): Promise<MaybeTarget> => {
    if (!isAddressExist()) return map();
    if (!isUserAuthorized()) return signIn();
    const widgets = await services.fetchOrderWidgets();
    const additionalOrder = widgets.find(widget => widget.orderNumber === orderNumber);
    if (additionalOrder) {
      services.navigateToAdditionalStack({additionalOrder, mergeModeSource: EMergeModeOpenedSource.Deeplink});
    }
    return undefined;
  };

  const openRestaurant = ({source = 'deeplink', ...request}: RestaurantLink): MaybeTarget => {
    if (!isAddressExist()) return map();
    services.openRestaurant({...request, source});
    return undefined;
  };

  const handlers: Handlers = {
    [EDeepLinkType.NOTIFICATION_HISTORY]: ({selectedCategoryKey}) =>
      isUserAuthorized() && isAddressExist()
        ? target(To.NOTIFICATION_HISTORY, {selectedCategoryKey})
        : undefined,

    [EDeepLinkType.MULTI_SEARCH]: ({search}) =>
      isAddressExist() ? target(To.MULTI_SEARCH, {search, ...getCurrentPlace()}) : map(),

    [EDeepLinkType.PROMO_MULTI_SEARCH]: params =>
      isAddressExist() ? target(To.PROMO_MULTI_SEARCH, {...params, ...getCurrentPlace()}) : map(),

    [EDeepLinkType.ORDER]: openOrder,

    [EDeepLinkType.CART]: () =>
      isAddressExist() ? target(To.CART, {isUserAuthorized: isUserAuthorized()}) : map(),

    [EDeepLinkType.REFERRAL]: ({fromBenefitsShelf}) => {
      if (isUserAuthorized()) return target(To.REFERRAL, {isUserAuthorized: true});
      if (fromBenefitsShelf)
        return target(To.AUTH, {isUserAuthorized: false, fromBenefitsShelf: true, postAuthorizationInvoker});
      notify('deepLinks.referralMessage');
      return target(To.PROFILE, {isUserAuthorized: false});
    },

    [EDeepLinkType.LOYALTY_REGISTRATION]: () => (isAddressExist() ? target(To.LOYALTY_REGISTRATION) : map()),

    [EDeepLinkType.RETAILER_SELECTION]: selectRetailer,

    [EDeepLinkType.PROFILE]: () =>
      isAddressExist() ? target(To.PROFILE, {isUserAuthorized: isUserAuthorized()}) : map(),

    [EDeepLinkType.OLVA_PRIME]: () => {
      if (!isUserAuthorized()) return signIn();
      const user = services.getUserInfo();
      // Right after the start the customer's data may still be loading. Until then, assume that they are a
      // customer of the bank.
      return !user || user.attachedServices?.includes(BANK_ID)
        ? target(To.OLVA_PRIME)
        : target(To.PROFILE, {isUserAuthorized: true});
    },

    // Guests can sign in on that screen.
    [EDeepLinkType.SHIPMENTS]: () => (isAddressExist() ? target(To.SHIPMENTS, null) : map()),

    [EDeepLinkType.ADDITIONAL_ORDER]: addToOrder,

    [EDeepLinkType.YOURS_PROMOCODES]: ({fromBenefitsShelf, isFromGame}) =>
      target(To.YOURS_PROMOCODES, {
        isAuth: isUserAuthorized(),
        fromBenefitsShelf,
        isFromGame,
        postAuthorizationInvoker,
      }),

    [EDeepLinkType.SUPPORT_CHAT]: params => target(To.SUPPORT_CHAT, params),

    [EDeepLinkType.FAVORITES]: params => target(To.FAVORITES, params),

    [EDeepLinkType.NOTIFICATION_CONSENTS]: () =>
      isUserAuthorized() ? target(To.NOTIFICATION_CONSENTS) : signIn(),

    [EDeepLinkType.RESTAURANTS_LIST]: params =>
      isAddressExist() ? target(To.RESTAURANTS_LIST, params) : map(),

    [EDeepLinkType.RESTAURANT_RETAILER]: params => {
      const {restaurantRetailerId: retailerId, mainCategoryId, categoryId, analyticsSource} = params;
      const place = {initialMainCategoryId: mainCategoryId, initialCategoryId: categoryId};
      return openRestaurant({retailerId, source: analyticsSource, place});
    },

    [EDeepLinkType.RESTAURANT_PRODUCTS]: ({retailerId, retailerSku, analyticsSource}) =>
      openRestaurant({retailerId, source: analyticsSource, place: {initialSelectedProductId: retailerSku}}),
  };

  const findTarget = <Kind extends TypedLinkKind>(link: {
    readonly type: Kind;
    readonly params: LinkParams[Kind];
  }) => handlers[link.type]?.(link.params);

  const handleDeeplink = async ({result}: {readonly result: TypedLink}): Promise<null> => {
    try {
      const answer = await findTarget(result);
      if (answer) services.dispatch(answer.type, answer.params);
    } catch (error) {
      // A request failed, so the customer stays where they are and sees an error.
      ErrorMonitor.captureException(error);
      notify('root.errors.somethingWentWrong');
    }
    return null;
  };

  return {handleDeeplink, checkFilters, checkOrderInstallmentPlan};
};
