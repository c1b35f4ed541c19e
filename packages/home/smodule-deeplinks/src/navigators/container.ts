import type {
  NavigationRequest,
  NavigationRoute,
  NavigationService,
  NavigationState,
} from '@lmco/smodule-navigation';
import {
  EScreens,
  homeTabsName,
  keepCheckoutBelow,
  makeRequestTo,
  storeScreenName,
} from '@lmco/smodule-navigation';
import {NOTIFICATION_CENTER_SCREEN_NAME} from '@lmco/smodule-notifications';

/** The part of the app's navigation that links use. */
export type LinkNavigation = Pick<NavigationService, 'navigate' | 'reset' | 'getRootState'>;

const isScreenAvailable = (state: NavigationState | undefined, name: string): boolean =>
  state !== undefined &&
  ((state.routeNames?.includes(name) ?? false) ||
    state.routes.some(route => isScreenAvailable(route.state, name)));

/**
 * Some links replace the screens below their target. If the customer came from the notifications, these are
 * kept, so that "back" returns to them.
 */
const keepNotificationsBelow = (
  state: NavigationState,
  root: NavigationState | undefined,
): NavigationState => {
  const from = root?.routes.at(-1);
  if (from?.name !== NOTIFICATION_CENTER_SCREEN_NAME || state.routes.includes(from)) return state;
  const {key, name, params} = from;
  const routes = [...state.routes.slice(0, -1), {key, name, params}, ...state.routes.slice(-1)];
  return {routes, index: routes.length - 1};
};

/** Opens the last of these pages above the others, or above an open checkout. */
export const openAbovePages = (
  {reset, getRootState}: Pick<LinkNavigation, 'reset'> & Partial<Pick<LinkNavigation, 'getRootState'>>,
  pages: readonly NavigationRoute[],
): void => {
  const routes = keepCheckoutBelow(pages, getRootState?.());
  reset({routes, index: routes.length - 1});
};

/** The cart is a step of the order, and the others can't be above it. */
const SCREENS_BELOW_CHECKOUT: readonly string[] = [storeScreenName, homeTabsName, EScreens.CART_STACK];

/**
 * If the requested screen is open below the checkout, navigation would return to it and close the checkout.
 * Returns the state with that screen above the checkout instead.
 */
const moveAboveCheckout = (
  request: NavigationRequest,
  root: NavigationState | undefined,
): NavigationState | undefined => {
  const open = root?.routes ?? [];
  const isInRoot = root?.routeNames?.includes(request.name);
  const {name, params, key} = isInRoot ? request : (makeRequestTo(request.name, request.params) ?? request);
  const place = open.findIndex(route => (key === undefined ? route.name === name : route.key === key));
  const checkout = open.findIndex(route => route.name === EScreens.CHECKOUT_STACK);
  if (place < 0 || place >= checkout || SCREENS_BELOW_CHECKOUT.includes(name)) return undefined;
  const moved = {name, key: open[place]!.key, params} as NavigationRoute;
  return {routes: [...open.slice(0, place), ...open.slice(place + 1), moved], index: open.length - 1};
};

/** A link to a screen that this build doesn't have opens the main screen instead. */
export const createLinkNavigation = (navigation: LinkNavigation): LinkNavigation => ({
  reset: state => navigation.reset(keepNotificationsBelow(state, navigation.getRootState())),
  getRootState: navigation.getRootState,
  navigate: (...target) => {
    const [first, params] = target;
    const request = typeof first === 'string' ? ({name: first, params} as NavigationRequest) : first;
    const root = navigation.getRootState();
    if (!isScreenAvailable(root, request.name) && !makeRequestTo(request.name))
      return navigation.navigate(storeScreenName);
    const state = moveAboveCheckout(request, root);
    return state ? navigation.reset(state) : navigation.navigate(...target);
  },
});
