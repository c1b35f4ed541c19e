/*
 * Derives what the filter screens show from the filter state. Selected chips and modal items are
 * reduced to codes and to one summary with a count. For both modals, the draft selection is
 * compared with `listFilters`, which decides whether there is something to apply. The modal of all
 * filters also gets its cards from `getBlocksForRender`, which merges cuisines and filter groups
 * into one ordered list.
 */
import type {RestaurantLabelGroups} from '@lmco/utils-restaurants';
import {
  checkIsCategoriesEquals,
  checkIsFiltersEquals,
  cleanFilterCode,
  getFullFilterItems,
  hideBonuses,
} from './operations';
import {t} from './texts';
import type {Category, FilterGroup, FiltersData, ListFilters} from './types';

type StateWithAppliedFilters = {readonly data: Pick<FiltersData, 'listFilters'>};

/**
 * Codes are returned as they are, without `cleanFilterCode`. A code that is selected in several
 * places appears once, at its first position.
 */
export const selectedFullFiltersCodesSelector = ({data}: StateWithAppliedFilters): readonly string[] => [
  ...new Set(
    getFullFilterItems(data.listFilters.fullFilters)
      .filter(({isSelected}) => isSelected)
      .map(({code}) => code),
  ),
];

export const getFiltersSummary = ({categories, fullFilters, fastFilters}: ListFilters) => {
  const chosen = [...fastFilters, ...getFullFilterItems(fullFilters)].filter(({isSelected}) => isSelected);
  // A filter can be selected both as a chip and in a group, so equal cleaned codes count once. Two
  // cuisines plus a chip and a group item with the same cleaned code give 2 + 1 = 3.
  const selectedFiltersAmount =
    categories.filter(({isSelected}) => isSelected).length + new Set(chosen.map(cleanFilterCode)).size;
  return {
    hasFiltered: selectedFiltersAmount > 0,
    /** Differs after every change. */
    hash: [categories, fullFilters, fastFilters].map(part => JSON.stringify(part)).join(''),
    selectedFiltersAmount,
  };
};

/**
 * Returns the whole summary, not a boolean. An object is always truthy, so callers must read
 * `hasFiltered`.
 */
export const hasSelectedFiltersSelector = ({data}: StateWithAppliedFilters) =>
  getFiltersSummary(data.listFilters);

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
  | {readonly type: 'categories'; readonly title: string; readonly categories: readonly Category[]}
  | {readonly type: 'group'; readonly group: FilterGroup};

/**
 * The cards of the modal: the cuisines in the groups of the response, followed by the filters. The response
 * can define other positions for the filters.
 */
export const getBlocksForRender = (
  categories: readonly Category[],
  groups: readonly FilterGroup[],
  labelGroups?: RestaurantLabelGroups | null,
): readonly FilteringBlock[] => {
  const {items: labelGroupItems = [], filterPositions = []} = labelGroups ?? {};
  // Cuisines whose code is in no label group end up in the last block, under the general title.
  // Without label groups, that block holds all of them.
  const grouped = new Set(labelGroupItems.flatMap(({items}) => items));
  const blocks: FilteringBlock[] = [
    ...labelGroupItems.map(({title, items}) => ({
      title,
      categories: categories.filter(({code}) => items.includes(code)),
    })),
    {title: t('cuisine'), categories: categories.filter(({code}) => !grouped.has(code))},
  ]
    .filter(({categories}) => categories.length > 0)
    .map(block => ({type: 'categories', ...block}));
  // Empty groups go first, so `filterPositions` is matched by index with the remaining groups
  // only.
  const filters = groups.filter(({items}) => items.length > 0);
  // Each position refers to the list including the filters inserted before it. With cards A, B and
  // positions [1, 0], the first filter gives A, F1, B and the second F2, A, F1, B. A filter
  // without a position goes to the end.
  for (const [index, group] of filters.entries())
    blocks.splice(filterPositions[index] ?? blocks.length, 0, {type: 'group', group});
  return blocks;
};

type StateWithFilteringModal<Feedback> = {
  readonly data: Pick<FiltersData, 'listFilters' | 'selectFilteringModal'> & {
    readonly labelGroups?: RestaurantLabelGroups | null;
    readonly featureFlags: {readonly isOlvaLoyaltyDisabled: boolean};
    readonly uxFeedback?: Feedback;
  };
};

export const selectorRestaurantsListFilteringModal = <Feedback>({
  data,
}: StateWithFilteringModal<Feedback>) => {
  const {listFilters, selectFilteringModal, labelGroups, featureFlags, uxFeedback} = data;
  const {categories, filters} = selectFilteringModal;
  // The cards and the clear button use this reduced list, while the comparison for the apply
  // button uses all of `filters`.
  const groups = hideBonuses(Object.values(filters), featureFlags.isOlvaLoyaltyDisabled);
  return {
    blocksForRender: getBlocksForRender(categories, groups, labelGroups),
    isShowApplyButton:
      !checkIsCategoriesEquals(categories, listFilters.categories) ||
      !checkIsFiltersEquals(filters, listFilters.fullFilters),
    isShowClearButton: hasSelected(categories) || hasSelected(groups),
    uxFeedback,
  };
};
