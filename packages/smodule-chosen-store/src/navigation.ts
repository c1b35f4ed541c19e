import type {NavigationRootState, NavigationRoute, NavigationState} from '@lmco/smodule-navigation';
import {EScreens, homeTabsName, restaurantHomeScreenName, storeScreenName} from '@lmco/smodule-navigation';
import type {ModuleDeps} from './deps';

type Navigation = {
  readonly getRootState: () => NavigationRootState | undefined;
  readonly reset: (state: NavigationState) => void;
  readonly pop: (count: number) => void;
};

/** From these a store is chosen, and back on them the customer chooses another one. */
const LISTS: readonly string[] = [
  storeScreenName,
  'StoreFilteredScreen',
  'STORE_FILTERED_SCREEN_CONFIG',
  'PickupStoreScreen',
  'PickupFilteredStores',
  'PHARMACIES_SCREEN',
  'PRODUCT_CENTRIC_JOB_SCREEN',
  'RESTAURANTS_LIST',
  'RESTAURANTS_STADIUM_LIST_SCREEN',
  'MultiRetailSearch',
  'PromoMultiRetailSearch',
];

const keepRoute = ({name, key, params}: NavigationRoute): NavigationRoute =>
  ({name, key, params}) as NavigationRoute;

/** What stays open below the store: the main page, and the lists that led from there. */
const getPagesBelow = (root: NavigationRootState | undefined): readonly NavigationRoute[] => {
  const lists = (root?.routes ?? []).filter(({name}) => LISTS.includes(name)).map(keepRoute);
  // Awaits its feature: fmodule-store-screen, the page with all shops. Until then lists need other tabs to go back
  // to.
  if (root?.routeNames && !root.routeNames.includes(storeScreenName))
    return lists.length > 0 ? [{name: homeTabsName}, ...lists] : [];
  return lists.some(({name}) => name === storeScreenName) ? lists : [{name: storeScreenName}, ...lists];
};

/** Opens the page of the chosen store, in tabs that begin anew. */
export const makeNavigateToStoreDetails =
  (navigation: Navigation): ModuleDeps['navigateToStoreDetails'] =>
  (shouldGoBack, restaurant, params, deeplinkEvent) => {
    const root = navigation.getRootState();
    const routes = root?.routes ?? [];
    const tabs = routes.findLastIndex(({name}) => name === homeTabsName);
    if (shouldGoBack && tabs >= 0) {
      if (tabs < routes.length - 1) navigation.pop(routes.length - 1 - tabs);
      return;
    }
    const page = {
      name: restaurant ? restaurantHomeScreenName : EScreens.HOME_SCREEN,
      params: {
        ...(params as object),
        ...(restaurant && {restaurant}),
        ...(deeplinkEvent ? {deeplinkEvent} : {}),
      },
    } as NavigationRoute;
    const home = {name: EScreens.HOME_STACK, state: {routes: [page]}};
    const below = getPagesBelow(root);
    navigation.reset({
      index: below.length,
      routes: [...below, {name: homeTabsName, state: {routes: [home]}}],
    });
  };
