import type {ScreenName} from './screen-table';
import {homeTabsName, storeScreenName} from './screens';
import type {NavigationRoute, NavigationState} from './types';

/** Returns the first route with this name, in the state or nested in it. */
export const findRoute = <Name extends ScreenName>(
  state: NavigationState | undefined,
  name: Name,
): NavigationRoute<Name> | undefined => {
  for (const route of state?.routes ?? []) {
    const found = route.name === name ? route : findRoute(route.state, name);
    if (found) return found as NavigationRoute<Name>;
  }
  return undefined;
};

/** Whether the main screens are open. Before that, the app is still deciding where to start. */
export const hasMainPages = (root: NavigationState | undefined): boolean =>
  root?.routes.some(({name}) => name === storeScreenName || name === homeTabsName) ?? false;

type WithRootState = {getRootState(): NavigationState | undefined};

const hasRootRoute = (navigation: WithRootState, name: string): boolean =>
  navigation.getRootState()?.routes.some(route => route.name === name) ?? false;

export const isRootTabsExist = (navigation: WithRootState): boolean => hasRootRoute(navigation, homeTabsName);
export const isRootStoresRootExists = (navigation: WithRootState): boolean =>
  hasRootRoute(navigation, storeScreenName);
