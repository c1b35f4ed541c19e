import {EShippingMethodKind, isEqual, type ShipAddress} from '@lmco/core-utils';
import {EAddressSource, EShopSelectionSource} from '@lmco/smodule-analytics';
import type {NavigationRoute, RouteParams} from '@lmco/smodule-navigation';
import {
  createMainPageRootTabNewFiltersRoutes,
  createMainPageRootTabRoutes,
  createPharmaciesPageRoutes,
  createProductCentricJobRoutes,
  findRoute,
  storeScreenName,
} from '@lmco/smodule-navigation';
import {RESTAURANTS_FILTER_CODE} from '@lmco/smodule-stores';
import type {TargetParams} from '../targets';
import type {EDeepLinkNavigatorType as To} from '../types';
import type {LinkNavigation} from './container';
import {openAbovePages} from './container';

const PHARMACY = 'pharmacy';
const HOME_PAGE = 'home_page';

type Link = TargetParams[typeof To.RETAILER_SELECTION] & {readonly shipAddress?: ShipAddress};

type Navigation = Pick<LinkNavigation, 'reset' | 'navigate'> & Partial<Pick<LinkNavigation, 'getRootState'>>;

const isMainScreenClosed = ({getRootState}: Navigation): boolean =>
  getRootState?.()?.routes.every(({name}) => name !== storeScreenName) ?? false;

/** Keeps a main screen that is already open, so that the customer returns to the place where they left it. */
const reuseOpenMainScreen = (
  routes: readonly NavigationRoute[],
  {getRootState}: Navigation,
): readonly NavigationRoute[] => {
  const open = findRoute(getRootState?.(), storeScreenName);
  if (!open) return routes;
  const {name, key, params} = open;
  return routes.map(route => (route.name === storeScreenName ? {name, key, params} : route));
};

const getFlags = ({params}: NavigationRoute) => (params as RouteParams | undefined)?.flags;

const makeMainScreenRoutes = (shipAddress: ShipAddress, labelCode = '') =>
  createMainPageRootTabRoutes({
    labelCode,
    storeScreenParams: {shipAddress, analyticsParams: {source: EAddressSource.deeplink}},
  });

/**
 * Returns the routes to the list of stores that match both filters. If there is only one filter, only
 * "pickup" has a list.
 */
export const findStoreListRoutes = (
  {deliveryFilter, storeFilter, source}: Pick<Link, 'deliveryFilter' | 'storeFilter' | 'source'>,
  shippingAddress: ShipAddress,
  productCentricStoreTypes: readonly string[],
): readonly NavigationRoute[] | undefined => {
  if (!deliveryFilter || !storeFilter)
    return deliveryFilter === EShippingMethodKind.PICKUP
      ? makeMainScreenRoutes(shippingAddress, deliveryFilter)
      : undefined;
  if (productCentricStoreTypes.includes(storeFilter))
    return createProductCentricJobRoutes({flags: {shippingAddress, storeType: storeFilter}}, deliveryFilter);
  if (storeFilter === PHARMACY) {
    const isFromShelf = source === EShopSelectionSource.FromShelf;
    const analyticsParams = {source: isFromShelf ? source : HOME_PAGE};
    return createPharmaciesPageRoutes({flags: {shippingAddress, analyticsParams}}, deliveryFilter);
  }
  if (storeFilter === RESTAURANTS_FILTER_CODE)
    return createMainPageRootTabRoutes({restaurantsListParams: {source}});
  const flags = {shippingAddress, storeType: storeFilter, analyticsParams: {}};
  return createMainPageRootTabNewFiltersRoutes({flags}, deliveryFilter);
};

/**
 * Opens the list of stores that a link filters, above the main screen. Without an address it opens the map.
 */
export const retailerSelectionDeepLinkNavigator =
  (
    navigation: Navigation,
    _unused?: unknown,
    getShippingAddress?: () => ShipAddress | null | undefined,
    productCentricStoreTypes: readonly string[] = [],
  ) =>
  (link: Link): void => {
    const {deliveryFilter, isAddressExist} = link;
    const shippingAddress = getShippingAddress?.() ?? link.shipAddress;
    if (!isAddressExist || !shippingAddress) {
      navigation.navigate('MapScreen', {
        showBackButton: false,
        analyticsParams: {source: EAddressSource.deeplink},
        labelCode: deliveryFilter || 'all',
      });
      return;
    }
    // If the main screen isn't open, the link has to open it.
    const routes =
      findStoreListRoutes(link, shippingAddress, productCentricStoreTypes) ??
      (isMainScreenClosed(navigation) ? makeMainScreenRoutes(shippingAddress, deliveryFilter) : []);
    const list = routes.at(-1);
    const open = navigation.getRootState?.()?.routes.at(-1);
    // The app may have started with this list already.
    if (list && !(open?.name === list.name && isEqual(getFlags(open), getFlags(list))))
      openAbovePages(navigation, reuseOpenMainScreen(routes, navigation));
  };
