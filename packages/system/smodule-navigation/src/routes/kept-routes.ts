import {findRoute} from '../find-route';
import type {ScreenName} from '../screen-table';
import {
  EScreens,
  exitCompanyScreenName,
  homeTabsName,
  restaurantHomeScreenName,
  storeScreenName,
} from '../screens';
import type {NavigationRootState, NavigationRoute, NavigationState} from '../types';

// States for resets. A route that keeps its key stays the same screen with the same module. Only its key and
// its parameters are carried over.

type Root = NavigationRootState | undefined;

export const copyRoute = ({name, key, params}: NavigationRoute): NavigationRoute =>
  ({name, key, params}) as NavigationRoute;

/** Returns the stack with only this screen left in it. */
const keepOnlyScreen = (
  root: Root,
  stackName: ScreenName,
  screenName: ScreenName,
): NavigationRoute | undefined => {
  const stack = findRoute(root, stackName);
  const screen = findRoute(root, screenName);
  return (
    stack && screen && {...copyRoute(stack), state: {key: stack.state?.key, routes: [copyRoute(screen)]}}
  );
};

export const createHomeStackRoute = (root: Root): NavigationRoute => {
  const kept = keepOnlyScreen(root, EScreens.HOME_STACK, restaurantHomeScreenName);
  // The stack's parameters are left out, because they name a screen that would open over the restaurant's.
  return kept
    ? {name: EScreens.HOME_STACK, key: kept.key, state: kept.state}
    : {name: EScreens.HOME_STACK, state: {routes: [{name: EScreens.HOME_SCREEN}]}};
};

export const createProfileStackRoute = (root: Root): NavigationRoute =>
  keepOnlyScreen(root, EScreens.PROFILE_STACK, EScreens.PROFILE_SCREEN) ?? {name: EScreens.PROFILE_STACK};

export const createCartStackRoute = (root: Root): NavigationRoute | undefined =>
  keepOnlyScreen(root, EScreens.CART_STACK, EScreens.CART_SCREEN);

export const createCheckoutStackRoute = (root: Root): NavigationRoute | undefined =>
  keepOnlyScreen(root, EScreens.CHECKOUT_STACK, EScreens.FAST_CHECKOUT_SCREEN);

export const createExitCompanyScreenRoute = (root: Root): NavigationRoute | undefined => {
  const route = findRoute(root, exitCompanyScreenName);
  return route && copyRoute(route);
};

/** Catalogue and favourites start again. The home and profile tabs keep their main screens. */
export const createTabsRoute = (root: Root): NavigationRoute | undefined => {
  const tabs = findRoute(root, homeTabsName);
  return (
    tabs && {
      name: tabs.name,
      key: tabs.key,
      state: {
        key: tabs.state?.key,
        index: tabs.state?.index,
        routes: [
          createHomeStackRoute(root),
          {name: EScreens.CATALOG_STACK},
          {name: EScreens.FAVORITE_STACK},
          createProfileStackRoute(root),
        ],
      },
    }
  );
};

const isRoute = (route: NavigationRoute | undefined): route is NavigationRoute => route !== undefined;

export const getResetNavigationState = (root: Root): NavigationState => {
  const profile = createProfileStackRoute(root);
  const checkout = createCheckoutStackRoute(root);
  const routes = [
    {name: storeScreenName} as const,
    createTabsRoute(root) ?? (profile.key === undefined ? undefined : profile),
    checkout && createCartStackRoute(root),
    checkout,
    createExitCompanyScreenRoute(root),
  ].filter(isRoute);
  return {routes, index: routes.length - 1};
};

/** Leaves out the other screens of the route's stack, which would be below its last one. */
const keepLastScreen = (route: NavigationRoute): NavigationRoute =>
  route.state ? {...route, state: {routes: route.state.routes.slice(-1)}} : route;

/**
 * Returns the routes for a link that opens the last of these pages above the others. If the customer is at
 * the checkout, the page opens above that instead, so that "back" returns to the order.
 */
export const keepCheckoutBelow = (
  pages: readonly NavigationRoute[],
  root: NavigationState | undefined,
): readonly NavigationRoute[] => {
  const open = root?.routes ?? [];
  const checkout = open.findIndex(({name}) => name === EScreens.CHECKOUT_STACK);
  const page = pages.at(-1);
  if (!page || checkout < 0) return pages;
  // The same link may have been opened before.
  const others = open.filter(({name}, index) => index <= checkout || name !== page.name);
  return [...others, keepLastScreen(page)];
};
