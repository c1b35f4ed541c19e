import type {ShipAddress} from '@lmco/core-utils';
import {hasPages, type PaginationState} from '@lmco/utils-paginator';
import type {Restaurant, RestaurantsListMeta} from '@lmco/utils-restaurants';

export type RestaurantsPage = {
  readonly meta: RestaurantsListMeta;
  readonly restaurants: readonly Restaurant[];
};
export type ListPagination = PaginationState<readonly RestaurantsPage[]>;

export type State = {
  readonly stadiumAddress: ShipAddress;
  readonly restaurants: ListPagination;
  /** Whether the next page failed to load. The customer can request it again. */
  readonly isNextPageFailed: boolean;
  /**
   * The pressed restaurant, until it is the chosen store. `needsAddressChange` if the delivery address has to
   * change to the stadium.
   */
  readonly pendingOpening: {readonly restaurant: Restaurant; readonly needsAddressChange: boolean} | null;
};

const NO_RESTAURANTS: readonly Restaurant[] = [];

const restaurantsCache = new WeakMap<readonly RestaurantsPage[], readonly Restaurant[]>();

/** Returns the same list until another page has loaded. */
export const selectRestaurants = ({restaurants}: Pick<State, 'restaurants'>): readonly Restaurant[] => {
  if (!hasPages(restaurants)) return NO_RESTAURANTS;
  const {data: pages} = restaurants.data;
  const known = restaurantsCache.get(pages) ?? [
    ...new Map(pages.flatMap(page => page.restaurants).map(one => [one.id, one])).values(),
  ];
  restaurantsCache.set(pages, known);
  return known;
};
