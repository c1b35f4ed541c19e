import {EShippingMethodKind, type ShipAddress} from '@lmco/core-utils';
import {EAddressSource, EShopSelectionSource} from '@lmco/smodule-analytics';
import type {NavigationRoute} from '@lmco/smodule-navigation';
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

const PHARMACY = 'pharmacy';
const HOME_PAGE = 'home_page';

type Link = TargetParams[typeof To.RETAILER_SELECTION] & {readonly shipAddress?: ShipAddress};

type Navigation = Pick<LinkNavigation, 'reset' | 'navigate'> & Partial<Pick<LinkNavigation, 'getRootState'>>;

const isWithoutMainPage = ({getRootState}: Navigation): boolean =>
  getRootState?.()?.routes.every(({name}) => name !== storeScreenName) ?? false;

/** A main page that is open stays as it is: the customer comes back to the place that they left. */
const keepMainPage = (
  routes: readonly NavigationRoute[],
  {getRootState}: Navigation,
): readonly NavigationRoute[] => {
  const open = findRoute(getRootState?.(), storeScreenName);
  if (!open) return routes;
  const {name, key, params} = open;
  return routes.map(route => (route.name === storeScreenName ? {name, key, params} : route));
};

/** Opens the choice of stores that a link filters, over the main page; without an address the map. */
export const retailerSelectionDeepLinkNavigator =
  (
    navigation: Navigation,
    _unread?: unknown,
    getShippingAddress?: () => ShipAddress | null | undefined,
    productCentricStoreTypes: readonly string[] = [],
  ) =>
  (link: Link): void => {
    const {deliveryFilter, storeFilter, isAddressExist, source} = link;
    const shippingAddress = getShippingAddress?.() ?? link.shipAddress;
    const show = (routes: readonly NavigationRoute[]) =>
      navigation.reset({routes: keepMainPage(routes, navigation), index: routes.length - 1});

    if (isAddressExist && shippingAddress) {
      if (!deliveryFilter || !storeFilter) {
        // One filter alone says too little to leave the page for, but shops to collect from have a list of their own.
        // Without the main page, the link has to open it.
        if (deliveryFilter === EShippingMethodKind.PICKUP || isWithoutMainPage(navigation))
          show(
            createMainPageRootTabRoutes({
              labelCode: deliveryFilter ?? '',
              storeScreenParams: {
                shipAddress: shippingAddress,
                analyticsParams: {source: EAddressSource.deeplink},
              },
            }),
          );
        return;
      }
      if (productCentricStoreTypes.includes(storeFilter)) {
        show(
          createProductCentricJobRoutes({flags: {shippingAddress, storeType: storeFilter}}, deliveryFilter),
        );
      } else if (storeFilter === PHARMACY) {
        const isFromShelf = source === EShopSelectionSource.FromShelf;
        const analyticsParams = {source: isFromShelf ? source : HOME_PAGE};
        show(createPharmaciesPageRoutes({flags: {shippingAddress, analyticsParams}}, deliveryFilter));
      } else if (storeFilter === RESTAURANTS_FILTER_CODE) {
        show(createMainPageRootTabRoutes({restaurantsListParams: {source}}));
      } else {
        const flags = {shippingAddress, storeType: storeFilter, analyticsParams: {}};
        show(createMainPageRootTabNewFiltersRoutes({flags}, deliveryFilter));
      }
      return;
    }
    navigation.navigate('MapScreen', {
      showBackButton: false,
      analyticsParams: {source: EAddressSource.deeplink},
      labelCode: deliveryFilter || 'all',
    });
  };
