import {isEqual} from '@lmco/core-utils';
import type {ChoosenFilters, ComboFilter} from '../list/state';

/** Selects a filter, or removes it if it is already selected. Only one cuisine can be selected. */
export const toggleFilter = (filters: ChoosenFilters, filter: ComboFilter): ChoosenFilters => {
  switch (filter.type) {
    case 'cuisines':
      return {...filters, cuisine: filters.cuisine?.id === filter.id ? undefined : filter};
    case 'dishType': {
      const others = filters.dishTypes.filter(({id}) => id !== filter.id);
      const isChosen = others.length < filters.dishTypes.length;
      return {...filters, dishTypes: isChosen ? others : [...others, filter]};
    }
    case 'priceLimit':
      return {...filters, priceLimit: filter.id ?? undefined};
  }
};

/** The filters that have their own chip. */
export const listFilterChips = ({cuisine, dishTypes}: ChoosenFilters): readonly ComboFilter[] => [
  ...(cuisine ? [cuisine] : []),
  ...dishTypes,
];

/**
 * Number of filters that shorten the list. The number of combos isn't counted, because it excludes no
 * restaurant.
 */
export const countFilters = (filters: ChoosenFilters): number =>
  listFilterChips(filters).length + (filters.priceLimit === undefined ? 0 : 1);

export const areSameFilters = (one: ChoosenFilters, other: ChoosenFilters): boolean => isEqual(one, other);

/** Changes the number of combos. The price limit of each combo stays the same, and so does the list. */
export const withAmount = (filters: ChoosenFilters, amount: number): ChoosenFilters => ({
  ...filters,
  amount,
  priceLimit: filters.priceLimit && Math.round((filters.priceLimit / filters.amount) * amount),
});

/** The filters as the server expects them. */
export const toFilterParams = ({cuisine, dishTypes, priceLimit, amount}: ChoosenFilters) => ({
  amount,
  cuisineId: cuisine?.id,
  dishTypeIds: dishTypes.map(({id}) => id),
  priceLimit,
});
