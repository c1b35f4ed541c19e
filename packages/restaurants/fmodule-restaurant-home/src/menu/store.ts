import {CartService} from '@lmco/cart-service';
import type {Effects, Env, Update} from '@lmco/core-runtime';
import {makeDisposeEffect, none, pair} from '@lmco/core-runtime';
import type {ShipAddress} from '@lmco/core-utils';
import {EShippingMethodKind, shippingAddressToKey, toNotNanNumberOrZero} from '@lmco/core-utils';
import {publicStoreConditionsApi} from '@lmco/fmodule-store-conditions';
import {
  getChosenStoreIdFromEnv,
  getShippingMethodOf,
  isChoosingStore,
  publicChosenStoreApi,
} from '@lmco/smodule-chosen-store';
import {getLastShippingAddress} from '@lmco/smodule-current-order';
import type {Restaurant} from '@lmco/utils-restaurants';
import {isPausedRestaurant} from '@lmco/utils-restaurants';
import type {RestaurantFlags} from '../ids';
import {effects} from './effects';
import {msgs} from './messages';
import {requestMainCategories, requestMenu, requestRestaurantAtAddress} from './requests';
import type {Data, State} from './state';
import {hasTwoLevels, makeInitialProductCatalogueState, withData} from './updaters';

export type RestaurantEnv = Env<RestaurantFlags>;

/** Source of everything that is opened from this screen, for analytics. */
export const SOURCE = 'restaurant_page';

export const getAddressKey = (address: ShipAddress | null | undefined): string | undefined =>
  address ? shippingAddressToKey(address) : undefined;

export const getMenuRequest = ({storeId, productsCatalogue}: Data) => ({
  storeId,
  mainCategoryId: productsCatalogue.data.activeCategory?.id,
});

/**
 * Requests what the screen needs first: the main categories of a menu with two levels, otherwise all dishes.
 * The dishes are also needed if a link opens one of them.
 */
export const requestDishes = (data: Data, env: RestaurantEnv, isForced = false): Effects => [
  hasTwoLevels(data) ? requestMainCategories(data.storeId, env, isForced) : none(),
  !hasTwoLevels(data) || data.productsCatalogue.data.activeCategory || data.initialSelectedProductId
    ? requestMenu(getMenuRequest(data), env, isForced)
    : none(),
];

export const end = (instanceModuleId: string | null): Effects =>
  instanceModuleId ? makeDisposeEffect({instanceModuleId}) : none();

export const startDeliveryTerms = ({storeId}: Data): Effects =>
  publicStoreConditionsApi.spawn({storeId, source: SOURCE}, msgs.termsModuleSpawned.type);

// Makes the restaurant the chosen store, because the tabs, the cart button and the search depend on it.

export const makeSelectStoreEffect = (address: ShipAddress, restaurant: Restaurant): Effects =>
  publicChosenStoreApi.selectStore({
    storeId: toNotNanNumberOrZero(restaurant.id),
    store: restaurant,
    shippingAddress: address,
    needNavigateToDetails: false,
  });

export const chooseStore = ({data}: State, env: RestaurantEnv): Effects => {
  const {restaurant, isFocused, servedAddressKey} = data;
  const address = getLastShippingAddress(env);
  if (!restaurant || !address || !isFocused || isChoosingStore(env)) return none();
  if (getChosenStoreIdFromEnv(env) === restaurant.serverId) return none();
  if (CartService.isCartAwaited()) return effects.awaitCart({resultMsg: msgs.cartLoaded.type});
  return servedAddressKey === getAddressKey(address) ||
    getShippingMethodOf(env, restaurant.serverId) === EShippingMethodKind.PICKUP
    ? makeSelectStoreEffect(address, restaurant)
    : requestRestaurantAtAddress(address, restaurant.retailerId, env);
};

/** Changes to another store of the same restaurant, which has its own dishes and prices. */
export const switchRestaurant = (state: State, restaurant: Restaurant, env: RestaurantEnv): Update<State> => {
  const switched = withData(
    state,
    {
      storeId: restaurant.serverId,
      restaurant: {...state.data.restaurant, ...restaurant},
      isPaused: isPausedRestaurant(restaurant),
      productsCatalogue: makeInitialProductCatalogueState(state.data.productsCatalogue.data.activeCategory),
      etaModuleInstanceId: null,
    },
    // Responses for the first store no longer matter, so nothing is loading any more.
    'LOADED',
  );
  return pair(switched, [
    end(state.data.etaModuleInstanceId),
    startDeliveryTerms(switched.data),
    requestDishes(switched.data, env),
  ]);
};

/** After this time, dishes may be sold out and prices may have changed. */
const MENU_TTL_MS = 15 * 60_000;

/** Runs when the customer comes back to the screen, maybe after hours. */
export const refreshOnReturn = (state: State, env: RestaurantEnv): Effects => [
  chooseStore(state, env),
  state.data.menuLoadedAt > 0 && env.currentTime - state.data.menuLoadedAt > MENU_TTL_MS
    ? requestMenu(getMenuRequest(state.data), env)
    : none(),
];
