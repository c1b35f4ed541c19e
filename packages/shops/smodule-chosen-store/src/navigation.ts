import type {NavigationRootState, NavigationRoute, NavigationState} from '@lmco/smodule-navigation';
import {EScreens, homeTabsName, restaurantHomeScreenName, storeScreenName} from '@lmco/smodule-navigation';
import type {ModuleDeps} from './deps';

type Navigation = {
  readonly getRootState: () => NavigationRootState | undefined;
  readonly reset: (state: NavigationState) => void;
  readonly pop: (count: number) => void;
};

/**
 * Screens from which a store is selected. "Back" in the store returns to them, so that the customer can
 * choose another one.
 */
const SCREENS_WITH_STORES: readonly string[] = [
  storeScreenName,
  'StoreFilteredScreen',
  'STORE_FILTERED_SCREEN_CONFIG',
  'PickupStoreScreen',
  'PickupFilteredStores',
  'PickupPointStoresScreen',
  'PHARMACIES_SCREEN',
  'PRODUCT_CENTRIC_JOB_SCREEN',
  'RESTAURANTS_LIST',
  'RESTAURANTS_ORDERED_LIST_SCREEN',
  'RESTAURANTS_SELECTION_SCREEN',
  'RESTAURANTS_STADIUM_LIST_SCREEN',
  'MultiRetailSearch',
  'PromoMultiRetailSearch',
  'NOTIFICATION_CENTER_SCREEN',
];

const withoutNestedState = ({name, key, params}: NavigationRoute): NavigationRoute =>
  ({name, key, params}) as NavigationRoute;

const getActiveRoute = (state: NavigationState | undefined): NavigationRoute | undefined =>
  state?.routes[state.index ?? state.routes.length - 1];

/**
 * Returns the tabs with the store's screen. If that screen is already open it is kept, because a new one
 * would load everything again.
 */
const makeStoreTabs = (root: NavigationRootState | undefined, page: NavigationRoute): NavigationRoute => {
  const tabs = getActiveRoute(root);
  const stack = tabs?.name === homeTabsName ? getActiveRoute(tabs.state) : undefined;
  const open = stack?.name === EScreens.HOME_STACK ? stack.state?.routes : undefined;
  const isStoreScreenOpen = open?.length === 1 && open[0]!.name === page.name && !hasFlags(open[0]!);
  const keyOf = (route: NavigationRoute | undefined) =>
    isStoreScreenOpen && route?.key ? {key: route.key} : {};
  const home = {
    ...keyOf(stack),
    name: EScreens.HOME_STACK,
    state: {routes: [{...page, ...keyOf(open?.[0])} as NavigationRoute]},
  };
  return {...keyOf(tabs), name: homeTabsName, state: {routes: [home]}};
};

/** Whether the screen was opened for a certain store. It then ignores the chosen one. */
const hasFlags = ({params}: NavigationRoute): boolean =>
  (params as {readonly flags?: unknown} | undefined)?.flags !== undefined;

/** Whether the tabs themselves show a list of stores. */
const showsStoreList = (tabs: NavigationRoute | undefined): boolean => {
  const stack = tabs?.name === homeTabsName ? getActiveRoute(tabs.state) : undefined;
  return SCREENS_WITH_STORES.includes(getActiveRoute(stack?.state)?.name ?? '');
};

/**
 * Returns the screens that stay open below the store: the main screen, and the lists that were opened from
 * there.
 */
const getScreensBelow = (root: NavigationRootState | undefined): readonly NavigationRoute[] => {
  const lists = (root?.routes ?? []).flatMap(route =>
    showsStoreList(route)
      ? [route]
      : SCREENS_WITH_STORES.includes(route.name)
        ? [withoutNestedState(route)]
        : [],
  );
  return lists.some(({name}) => name === storeScreenName) ? lists : [{name: storeScreenName}, ...lists];
};

/** Opens the screen of the chosen store, in new tabs. */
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
    const screensBelow = getScreensBelow(root);
    navigation.reset({index: screensBelow.length, routes: [...screensBelow, makeStoreTabs(root, page)]});
  };
