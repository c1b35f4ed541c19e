import type {StateProvider} from '@lmco/core-runtime';
import {mapToRestaurantListItem} from '@lmco/fmodule-restaurants';
import {publicDCSStorageSelectors} from '@lmco/smodule-delivery-terms';
import {
  hasPages,
  isEmptyError,
  isFetchingMore,
  isLoading,
  isRefreshing,
  PaginationType,
} from '@lmco/utils-paginator';
import type {OrderedRow} from './rows';
import {SCREEN_LIST_SKELETONS} from './rows';
import type {OrderedRestaurant} from './server';
import type {State} from './state';

const NO_RESTAURANTS: readonly OrderedRestaurant[] = [];
const NO_ROWS: readonly OrderedRow[] = [];

export const getRestaurants = (state: State): readonly OrderedRestaurant[] =>
  state.type === 'READY-LIST' && hasPages(state.data.pages)
    ? state.data.pages.data.data.restaurants
    : NO_RESTAURANTS;

/** Includes the current delivery terms. */
const getRows = (state: State, provider: StateProvider): readonly OrderedRow[] => {
  const restaurants = getRestaurants(state);
  return restaurants.length === 0
    ? NO_ROWS
    : publicDCSStorageSelectors
        .mergeDeliveryTermsToRestaurants(restaurants, provider)
        .map(mapToRestaurantListItem);
};

/**
 * Number of cards that fit a phone side by side. With fewer restaurants, the full list shows nothing more.
 */
const CARDS_PER_SCREEN = 2;

export const selectorOrderedShelf = (state: State, provider: StateProvider) => {
  const list = getRows(state, provider);
  return {
    isLoading: state.type === 'READY-LIST' && isLoading(state.data.pages),
    list,
    isOlvaLoyaltyDisabled: state.data.isOlvaLoyaltyDisabled,
    isShowNavigationListButton: list.length > CARDS_PER_SCREEN,
    isWhiteBadgeRTEListEnabled: state.data.isWhiteBadgeRTEListEnabled,
  };
};
export type OrderedShelfState = ReturnType<typeof selectorOrderedShelf>;

export const selectorOrderedListScreen = (state: State, provider: StateProvider) => {
  const pages = state.type === 'READY-LIST' ? state.data.pages : {type: PaginationType.EMPTY};
  return {
    list: isLoading(pages) ? SCREEN_LIST_SKELETONS : getRows(state, provider),
    isFailed: isEmptyError(pages),
    isRefreshing: isRefreshing(pages),
    isLoadingMore: isFetchingMore(pages),
    isNextPageFailed: state.data.isNextPageFailed,
    isOlvaLoyaltyDisabled: state.data.isOlvaLoyaltyDisabled,
    isWhiteBadgeRTEListEnabled: state.data.isWhiteBadgeRTEListEnabled,
  };
};
export type OrderedScreenState = ReturnType<typeof selectorOrderedListScreen>;
