import type {NavigationRoute} from '@lmco/smodule-navigation';
import {
  createMainPageRootTabRoutesWithHomeScreen,
  createShipmentNavigationRoute,
  EScreens,
} from '@lmco/smodule-navigation';
import {getLinkedOrderFlags} from '@lmco/smodule-order-widgets';
import type {EDeepLinkNavigatorType as To} from '../types';
import type {LinkNavigation} from './container';
import type {Navigator} from './dispatcher';

export const orderDeepLinkNavigator =
  (navigation: LinkNavigation): Navigator<typeof To.ORDER> =>
  ({orderId, shipmentNumber, didAutocompleteOrder}) => {
    const route = createShipmentNavigationRoute({
      name: EScreens.ORDER_SCREEN,
      flags: {
        ...getLinkedOrderFlags({orderId, shipmentNumber}),
        ...(didAutocompleteOrder && {closeable: true}),
      },
    });
    if (!didAutocompleteOrder) {
      navigation.navigate(route);
      return;
    }
    // The bank has placed the order without the customer, so no screen of the checkout may stay below it.
    const pages = createMainPageRootTabRoutesWithHomeScreen({navigationState: navigation.getRootState()});
    navigation.reset({routes: [...pages, route], index: pages.length});
  };

const WEB_VIEW = 'BNPL_WEB_VIEW';
const WAIT_FOR_PUSH = 'MODAL_BNPL_WAIT_FOR_PUSH';

/** Replaces the bank's page with a dialog which says that the result will arrive as a push notification. */
export const dolyamePushModalNavigator =
  (navigation: LinkNavigation): Navigator<typeof To.DOLYAME_PUSH_MODAL> =>
  () => {
    const routes = navigation.getRootState()?.routes ?? [];
    const lastRoute = routes.at(-1);
    if (!lastRoute) return;
    const screens = (lastRoute.state?.routes ?? []).filter(({name}) => name !== WEB_VIEW);
    const others = routes.slice(0, -1).filter(({name}) => name !== EScreens.CHECKOUT_STACK);
    navigation.reset({
      routes: [...others, {...lastRoute, state: {routes: [...screens, {name: WAIT_FOR_PUSH}]}}],
      index: others.length,
    });
  };

/** Restarts the checkout, and tells it that the customer has returned from the bank's page. */
export const checkoutDeepLinkNavigator =
  (navigation: LinkNavigation): Navigator<typeof To.CHECKOUT> =>
  ({isNavigateFromBnplWebView}) => {
    const routes = navigation.getRootState()?.routes ?? [];
    const lastRoute = routes.at(-1);
    if (!lastRoute) return;
    const params = {...lastRoute.params, params: {isNavigateFromBnplWebView}};
    const checkout = {
      ...lastRoute,
      params,
      state: {routes: [{name: 'CheckoutScreen'}], index: 0},
    } as NavigationRoute;
    navigation.reset({routes: [...routes.slice(0, -1), checkout], index: routes.length - 1});
  };
