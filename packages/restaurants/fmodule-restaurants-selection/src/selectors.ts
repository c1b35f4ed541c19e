import type {StateProvider} from '@lmco/core-runtime';
import {ERestaurantsSelections, EState, restaurantsListSelector} from '@lmco/fmodule-restaurants';
import {isFetchingMore, isLoading, isRefreshing} from '@lmco/utils-paginator';
import type {Restaurant} from '@lmco/utils-restaurants';
import type {State} from './state';

export type SelectionRow = 'titleSkeleton' | 'skeleton' | Restaurant;

/** Skeletons of the title and the first cards. */
export const INITIAL_RESTAURANTS_SELECTIONS: readonly SelectionRow[] = [
  'titleSkeleton',
  'skeleton',
  'skeleton',
  'skeleton',
  'skeleton',
];

/** The selection and its restaurants load separately. The screen is shown when both have loaded. */
export const selectorRestaurantsSelection = (state: State, provider: StateProvider) => {
  const {data} = state;
  const {type, data: selection} = data.currentRestaurantsSelection;
  const isShowListSkeleton =
    state.type === EState.init || isLoading(data.restaurants) || type === ERestaurantsSelections.INIT;
  return {
    selection,
    isShowListSkeleton,
    rows: isShowListSkeleton ? INITIAL_RESTAURANTS_SELECTIONS : restaurantsListSelector(state, provider),
    restaurantsRating: data.restaurantsRating.data,
    isLoadingFailed: data.isLoadingFailed,
    isRefreshing: isRefreshing(data.restaurants),
    isLoadingMore: isFetchingMore(data.restaurants),
    isNextPageFailed: data.isNextPageFailed,
    disabledBySurge: data.disabledBySurge,
    isOlvaLoyaltyDisabled: data.featureFlags.isOlvaLoyaltyDisabled,
    hasCustomBadges: !data.featureFlags.isWhiteBadgeRTEListEnabled,
  };
};
export type SelectionScreenState = ReturnType<typeof selectorRestaurantsSelection>;
