import {
  createPromoMultiSearchPageRootTabsRoute,
  isRootStoresRootExists,
  storeScreenName,
} from '@lmco/smodule-navigation';
import type {EDeepLinkNavigatorType as To} from '../types';
import type {LinkNavigation} from './container';
import type {Navigator} from './dispatcher';

/** Opens the search across stores. Does nothing without an address, because the stores depend on it. */
export const multiSearchDeepLinkNavigator =
  (navigation: LinkNavigation): Navigator<typeof To.MULTI_SEARCH> =>
  ({shipAddress, search: initialSearch, storeId}) => {
    if (shipAddress) navigation.navigate('MultiRetailSearch', {initialSearch, shipAddress, storeId});
  };

/** Opens the products of a promotion from all stores, above the main screen. */
export const promoMultiSearchDeepLinkNavigator =
  (navigation: LinkNavigation): Navigator<typeof To.PROMO_MULTI_SEARCH> =>
  params => {
    if (!params.shipAddress) navigation.navigate(storeScreenName, {});
    else if (isRootStoresRootExists(navigation)) navigation.navigate('PromoMultiRetailSearch', params);
    else {
      const routes = createPromoMultiSearchPageRootTabsRoute(params);
      navigation.reset({routes, index: routes.length - 1});
    }
  };
