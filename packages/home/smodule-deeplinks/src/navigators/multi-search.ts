import {
  createPromoMultiSearchPageRootTabsRoute,
  isRootStoresRootExists,
  storeScreenName,
} from '@lmco/smodule-navigation';
import type {EDeepLinkNavigatorType as To} from '../types';
import type {LinkNavigation} from './container';
import type {Navigator} from './dispatcher';

/** The search of all shops. Without an address nobody knows which shops there are. */
export const multiSearchDeepLinkNavigator =
  (navigation: LinkNavigation): Navigator<typeof To.MULTI_SEARCH> =>
  ({shipAddress, search: initialSearch, storeId}) => {
    if (shipAddress) navigation.navigate('MultiRetailSearch', {initialSearch, shipAddress, storeId});
  };

/** A promotion's goods in all shops, over the main page. */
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
