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

/** Whoever waits for a page mustn't wander off to another one, over which it would open. */
export const makeLoaderEffect = (id: string, {chosenStore}: State, {currentRoute}: Env): Effects =>
  // The shop's page may have opened before its store: it says by itself that it waits.
  currentRoute?.name === EScreens.HOME_SCREEN && !chosenStore
    ? makeGlobalLoaderHoldEffect(id)
    : makeGlobalLoaderShowEffect(id);

/** Whoever comes back to a restaurant finds its menu at once. */
const MENU_FRESH_MS = 5 * 60_000;

/** What the store's page will ask for first is on its way by then. */
export const preparePage = ({storeId, shippingAddress, ...choice}: StoreChoice, env: Env): Effects => {
  const store = choice.store ?? getStoresAt(env, shippingAddress).find(({serverId}) => serverId === storeId);
  if (!store || !isRestaurant(store)) return publicTaxonsApi.prepareStoreTaxons(storeId);
  // The page of a menu of two levels begins with its main categories.
  const ask = store.catalogueDepth === 2 ? Paths.RestaurantMainCategories : Paths.RestaurantDepartments;
  const queryOptions = {useCache: true, ttl: MENU_FRESH_MS};
  return [
    // First: it is small, and what the customer had there last stands above the dishes.
    publicHttpApi.get({path: Paths.RestaurantById(storeId, {include: ['latest_order']}), queryOptions}),
    publicHttpApi.get({path: ask(storeId), queryOptions}),
  ];
};

export const openPage = (
  {needNavigateToDetails = true, shouldGoBack = false, isPickup, analyticsParams}: Commit,
  store: ChosenStore,
  selection: StoreChoice | undefined,
): Effects =>
  needNavigateToDetails
    ? makeNavigateAfterSelectionEffect({
        shouldGoBack,
        restaurant: isRestaurant(store) ? store : undefined,
        // By the last two the browser's address names the shop: the page needn't write them into its route itself.
        params: {
          source: analyticsParams?.source,
          retailer: store.retailerId,
          pickup: isPickup ? store.id : undefined,
          ...selection?.pageParams,
        },
        deeplinkEvent: selection?.deeplinkEvent,
      })
    : none();
