import {
  checkIsCategoriesEquals,
  checkIsFiltersEquals,
  cleanFilterCode,
  getFullFilterItems,
  hideBonuses,
} from './operations';
import type {Category, FilterGroup, FiltersData, ListFilters} from './types';

type Applied = {readonly data: Pick<FiltersData, 'listFilters'>};

export const selectedFullFiltersCodesSelector = ({data}: Applied): readonly string[] => [
  ...new Set(
    getFullFilterItems(data.listFilters.fullFilters)
      .filter(({isSelected}) => isSelected)
      .map(({code}) => code),
  ),
];

export const getFiltersSummary = ({categories, fullFilters, fastFilters}: ListFilters) => {
  const chosen = [...fastFilters, ...getFullFilterItems(fullFilters)].filter(({isSelected}) => isSelected);
  const selectedFiltersAmount =
    categories.filter(({isSelected}) => isSelected).length + new Set(chosen.map(cleanFilterCode)).size;
  return {
    hasFiltered: selectedFiltersAmount > 0,
    /** Another one after any change. */
    hash: [categories, fullFilters, fastFilters].map(part => JSON.stringify(part)).join(''),
    selectedFiltersAmount,
  };
};

export const hasSelectedFiltersSelector = ({data}: Applied) => getFiltersSummary(data.listFilters);

const hasSelected = (items: readonly {readonly isSelected: boolean}[]): boolean =>
  items.some(({isSelected}) => isSelected);

export const selectorRestaurantsCategoriesSelectModal = ({
  data,
}: {
  readonly data: Pick<FiltersData, 'listFilters' | 'selectCategoriesModal'>;
}) => {
  const {categories} = data.selectCategoriesModal;
  return {
    categories,
    isShowApplyButton: !checkIsCategoriesEquals(categories, data.listFilters.categories),
    hasSelectedCategories: hasSelected(categories),
  };
};

export type FilteringBlock =
  | {readonly type: 'categories'; readonly categories: readonly Category[]}
  | {readonly type: 'group'; readonly group: FilterGroup};

/** The islands of the sheet: what to eat, then the groups. */
export const getBlocksForRender = (
  categories: readonly Category[],
  groups: readonly FilterGroup[],
): readonly FilteringBlock[] => [
  ...(categories.length > 0 ? [{type: 'categories', categories} as const] : []),
  ...groups.filter(({items}) => items.length > 0).map(group => ({type: 'group', group}) as const),
];

type Filtering<Feedback> = {
  readonly data: Pick<FiltersData, 'listFilters' | 'selectFilteringModal'> & {
    readonly featureFlags: {readonly isOlvaLoyaltyDisabled: boolean};
    readonly uxFeedback?: Feedback;
  };
};

export const selectorRestaurantsListFilteringModal = <Feedback>({data}: Filtering<Feedback>) => {
  const {listFilters, selectFilteringModal, featureFlags, uxFeedback} = data;
  const {categories, filters} = selectFilteringModal;
  const groups = hideBonuses(Object.values(filters), featureFlags.isOlvaLoyaltyDisabled);
  return {
    blocksForRender: getBlocksForRender(categories, groups),
    isShowApplyButton:
      !checkIsCategoriesEquals(categories, listFilters.categories) ||
      !checkIsFiltersEquals(filters, listFilters.fullFilters),
    isShowClearButton: hasSelected(categories) || hasSelected(groups),
    uxFeedback,
  };
};
