import {isEqual} from '@lmco/core-utils';
import type {ChoosenFilters, ComboFilter} from '../list/state';

/** A second press takes the filter away; of cuisines only one is chosen. */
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

/** Those that have a chip of their own. */
export const listChips = ({cuisine, dishTypes}: ChoosenFilters): readonly ComboFilter[] => [
  ...(cuisine ? [cuisine] : []),
  ...dishTypes,
];

/** So many filters narrow the list: the number of combos leaves every restaurant in it. */
export const countFilters = (filters: ChoosenFilters): number =>
  listChips(filters).length + (filters.priceLimit === undefined ? 0 : 1);

export const areSameFilters = (one: ChoosenFilters, other: ChoosenFilters): boolean => isEqual(one, other);

/** Each of the eaters has as much to spend as before, so the list stays what it is. */
export const withAmount = (filters: ChoosenFilters, amount: number): ChoosenFilters => ({
  ...filters,
  amount,
  priceLimit: filters.priceLimit && Math.round((filters.priceLimit / filters.amount) * amount),
});

/** As the service wants them. */
export const toWishes = ({cuisine, dishTypes, priceLimit, amount}: ChoosenFilters) => ({
  amount,
  cuisineId: cuisine?.id,
  dishTypeIds: dishTypes.map(({id}) => id),
  priceLimit,
});
