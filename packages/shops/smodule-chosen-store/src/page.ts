import type {Effects, Env} from '@lmco/core-runtime';
import {none} from '@lmco/core-runtime';
import {makeGlobalLoaderHoldEffect, makeGlobalLoaderShowEffect} from '@lmco/smodule-global-loader';
import {Paths, publicHttpApi} from '@lmco/smodule-http';
import {EScreens} from '@lmco/smodule-navigation';
import {getStoresAt} from '@lmco/smodule-stores';
import {publicApi as publicTaxonsApi} from '@lmco/smodule-taxons';
import {makeNavigateAfterSelectionEffect} from './effects';
import type {Commit, StoreChoice} from './messages';
import type {ChosenStore} from './records';
import type {State} from './state';

const isRestaurant = ({vertical}: ChosenStore): boolean => vertical === 'restaurant';

/**
 * Shows a loader that blocks the screen. Otherwise the customer could open another screen, and the store
 * would open above it.
 */
export const makeLoaderEffect = (id: string, {chosenStore}: State, {currentRoute}: Env): Effects =>
  // The store's screen may have opened before its store is known. It then has its own loading state.
  currentRoute?.name === EScreens.HOME_SCREEN && !chosenStore
    ? makeGlobalLoaderHoldEffect(id)
    : makeGlobalLoaderShowEffect(id);

const MENU_CACHE_TTL_MS = 5 * 60_000;

/** Preloads the data that the store's screen will request first. */
export const preloadStoreScreen = ({storeId, shippingAddress, ...choice}: StoreChoice, env: Env): Effects => {
  const store = choice.store ?? getStoresAt(env, shippingAddress).find(({serverId}) => serverId === storeId);
  if (!store || !isRestaurant(store)) return publicTaxonsApi.prepareStoreTaxons(storeId);
  // For a menu with two levels, the screen starts with the main categories.
  const getMenuPath =
    store.catalogueDepth === 2 ? Paths.RestaurantMainCategories : Paths.RestaurantDepartments;
  const queryOptions = {useCache: true, ttl: MENU_CACHE_TTL_MS};
  return [
    // First, because it is small, and the customer's latest order is shown above the dishes.
    publicHttpApi.get({path: Paths.RestaurantById(storeId, {include: ['latest_order']}), queryOptions}),
    publicHttpApi.get({path: getMenuPath(storeId), queryOptions}),
  ];
};

export const openStoreScreen = (
  {needNavigateToDetails = true, shouldGoBack = false, isPickup, analyticsParams}: Commit,
  store: ChosenStore,
  selection: StoreChoice | undefined,
): Effects =>
  needNavigateToDetails
    ? makeNavigateAfterSelectionEffect({
        shouldGoBack,
        restaurant: isRestaurant(store) ? store : undefined,
        // The browser's address contains `retailer` and `pickup`. With them here, the screen needn't add them
        // to its route.
        params: {
          source: analyticsParams?.source,
          retailer: store.retailerId,
          pickup: isPickup ? store.id : undefined,
          ...selection?.pageParams,
        },
        deeplinkEvent: selection?.deeplinkEvent,
      })
    : none();
