/*
 * Computes the next list state after a change to the filters. The selection lives in three places:
 * `listFilters` for the loaded list, `markedListFilters` for the highlighted chips, and a draft
 * for each modal. A modal is filled from the marked filters, edited or reset in its draft, and
 * written back to both other places by its apply function. Chips that were only marked reach the
 * list through `applyMarkedFilters`. Updates copy the state, and those that find nothing to change
 * may return the same object.
 */
import type {FilterSelection, FullFilterChange} from './operations';
import {
  changeDeliveryFilterSelected,
  changeIsCategorySelected,
  changeIsFullFilterSelected,
  DELIVERY_TIME_GROUP,
  mapCategories,
  mapFastFilters,
  mapFastWithFullFilters,
  mapFullFilters,
  mapFullWithFastFilters,
  resetCategories,
  resetFastFilters,
  resetFullFilters,
} from './operations';
import type {FilterGroup, FilterItem, FiltersData, FullFilters, ListFilters, WithFilters} from './types';

/** Highlights a chip without reloading the list. */
type MarkOnly = {readonly isMarkOnly?: boolean | undefined};

/**
 * The chips honour all of these options. The updaters for the modals read only `uuid` and
 * `isSelected`.
 */
export type CategoryChange = MarkOnly & {
  readonly uuid: string;
  readonly isSelected: boolean;
  /** Deselects all other categories. */
  readonly isMultipleSelectionDisabled?: boolean | undefined;
};
export type FastFilterChange = MarkOnly & Pick<FilterItem, 'code' | 'isSelected'>;
export type DeliveryTimeChange = readonly Pick<FilterItem, 'code' | 'value' | 'isSelected'>[];

/**
 * The merge is one level deep, so callers must pass complete nested objects. A key that is passed
 * as `undefined` overwrites the old value, which is how `resetAllFilters` clears the analytics
 * source.
 */
const change = <S extends WithFilters>(state: S, part: Partial<FiltersData>): S => ({
  ...state,
  data: {...state.data, ...part},
});

/**
 * Handles a press on a chip. With `isMarkOnly`, the list doesn't follow yet, because more presses are
 * expected.
 */
const changeByChip = <S extends WithFilters>(
  state: S,
  part: Partial<ListFilters>,
  {isMarkOnly = false}: MarkOnly,
): S => {
  const name = isMarkOnly ? 'markedListFilters' : 'listFilters';
  // While `hasUnappliedFilters` is true, `updateMarkedFilters` carries the marked selection over
  // to the filters of a new response instead of taking the response as it is.
  return change(state, {
    [name]: {...state.data[name], ...part},
    hasUnappliedFilters: isMarkOnly,
    lastChangeFilterAnalyticsSource: 'bubble',
  });
};

/** Applies the highlighted filters to the list. */
export const applyMarkedFilters = <S extends WithFilters>(state: S): S =>
  change(state, {listFilters: state.data.markedListFilters, hasUnappliedFilters: false});

/** Each response contains the available filters again. What was pressed in the meantime stays highlighted. */
export const updateMarkedFilters = (
  {hasUnappliedFilters, markedListFilters: marked}: FiltersData,
  newFilters: ListFilters,
): ListFilters =>
  hasUnappliedFilters
    ? {
        fastFilters: mapFastFilters(newFilters.fastFilters, marked.fastFilters),
        fullFilters: mapFullFilters(Object.values(newFilters.fullFilters), marked.fullFilters),
        categories: mapCategories(newFilters.categories, marked.categories),
      }
    : newFilters;

export const updateFastCategoryFilter = <S extends WithFilters>(state: S, category: CategoryChange): S => {
  const {uuid, isSelected, isMultipleSelectionDisabled} = category;
  // The new selection starts from the highlighted cuisines, not from those of the list, so earlier
  // presses that are still waiting are kept.
  const {categories} = state.data.markedListFilters;
  return changeByChip(
    state,
    {categories: changeIsCategorySelected(categories, uuid, isSelected, isMultipleSelectionDisabled)},
    category,
  );
};

export const updateFastFilters = <S extends WithFilters>(state: S, filter: FastFilterChange): S => {
  const {fastFilters: marked, fullFilters} = state.data.markedListFilters;
  // A code that matches no chip leaves the selection of the chips as it was.
  const fastFilters = marked.map(item =>
    item.code === filter.code ? {...item, isSelected: filter.isSelected} : item,
  );
  // The groups must be mapped with the changed chips, not with `marked`, or the same filter would
  // keep its old selection in the modal of all filters.
  return changeByChip(
    state,
    {fastFilters, fullFilters: mapFullWithFastFilters(fullFilters, fastFilters)},
    filter,
  );
};

export type StoredFilters = {
  readonly categories: readonly string[];
  readonly filters: readonly FilterSelection[];
};

/** Highlights the filters that were selected before, as far as they still exist. */
export const markStoredFilters = <S extends WithFilters>(
  state: S,
  {categories, filters}: StoredFilters,
): S => {
  const {markedListFilters: marked} = state.data;
  // The stored cuisines replace the highlighted selection: with A selected and only B stored, A is
  // deselected and B selected. A stored uuid that no longer exists matches nothing and is dropped.
  const storedFilters = {
    categories: marked.categories.map(one => ({...one, isSelected: categories.includes(one.uuid)})),
    fastFilters: mapFastFilters(marked.fastFilters, filters),
    fullFilters: mapFullWithFastFilters(marked.fullFilters, filters),
  };
  // Only the highlighting changes here. The list gets these filters once `applyMarkedFilters`
  // runs.
  return changeByChip(state, storedFilters, {isMarkOnly: true});
};

export const resetAllFilters = <S extends WithFilters>(state: S): S => {
  const {categories, fullFilters, fastFilters} = state.data.listFilters;
  const listFilters: ListFilters = {
    categories: resetCategories(categories),
    fullFilters: resetFullFilters(fullFilters),
    fastFilters: resetFastFilters(fastFilters),
  };
  // Both places get the same object, so no difference is left to apply, and presses that were
  // still waiting are dropped.
  return change(state, {
    listFilters,
    markedListFilters: listFilters,
    hasUnappliedFilters: false,
    lastChangeFilterAnalyticsSource: undefined,
  });
};

/** The modals start with the filters that are highlighted above the list. */
export const fillSelectFilteringModal = <S extends WithFilters>(state: S): S => {
  // Chips aren't copied into the draft. They are derived from the groups again when the modal is
  // applied.
  const {fullFilters: filters, categories} = state.data.markedListFilters;
  return change(state, {selectFilteringModal: {filters, categories}});
};

export const fillSelectCategoriesModal = <S extends WithFilters>(state: S): S =>
  change(state, {selectCategoriesModal: {categories: state.data.markedListFilters.categories}});

const changeModalGroup = <S extends WithFilters>(
  state: S,
  type: string,
  changeGroup: (group: FilterGroup) => FilterGroup,
): S => {
  const {filters, ...others} = state.data.selectFilteringModal;
  const group = filters[type];
  // A group that isn't in the draft is ignored, and the same state object is returned.
  if (!group) return state;
  const changed: FullFilters = {...filters, [type]: changeGroup(group)};
  return change(state, {selectFilteringModal: {...others, filters: changed}});
};

export const updateFilteringModalFullFilter = <S extends WithFilters>(
  state: S,
  filter: FullFilterChange,
): S => changeModalGroup(state, filter.type, group => changeIsFullFilterSelected(group, filter));

/**
 * All choices are handed over in one call, so a range of delivery times changes in a single
 * update.
 */
export const updateDeliveryTimeFilter = <S extends WithFilters>(state: S, choices: DeliveryTimeChange): S =>
  changeModalGroup(state, DELIVERY_TIME_GROUP, group => changeDeliveryFilterSelected(group, choices));

export const updateFilteringModalCategory = <S extends WithFilters>(
  state: S,
  {uuid, isSelected}: CategoryChange,
): S => {
  const {categories, ...others} = state.data.selectFilteringModal;
  // Without the fourth argument of `changeIsCategorySelected`, this call doesn't ask for the other
  // cuisines to be deselected.
  return change(state, {
    selectFilteringModal: {...others, categories: changeIsCategorySelected(categories, uuid, isSelected)},
  });
};

export const updateCategoriesModalCategory = <S extends WithFilters>(
  state: S,
  {uuid, isSelected}: CategoryChange,
): S => {
  const {categories} = state.data.selectCategoriesModal;
  return change(state, {
    selectCategoriesModal: {categories: changeIsCategorySelected(categories, uuid, isSelected)},
  });
};

/**
 * Clears only the draft. If the list has cuisine A selected, it keeps A until the modal is
 * applied, and closing the modal instead leaves the list as it was.
 */
export const resetSelectCategoriesModal = <S extends WithFilters>(state: S): S =>
  change(state, {selectCategoriesModal: {categories: resetCategories(state.data.listFilters.categories)}});

export const resetSelectFilteringModal = <S extends WithFilters>(state: S): S => {
  const {fullFilters, categories} = state.data.listFilters;
  // The draft is rebuilt from the filters of the list, so edits made in the modal since it was
  // opened are discarded too.
  return change(state, {
    selectFilteringModal: {
      filters: resetFullFilters(fullFilters),
      categories: resetCategories(categories),
    },
  });
};

export const applySelectCategoriesModal = <S extends WithFilters>(state: S): S => {
  const {listFilters, markedListFilters, selectCategoriesModal} = state.data;
  const {categories} = selectCategoriesModal;
  // `hasUnappliedFilters` stays as it is, because this modal only decides about cuisines. Other
  // chips that are marked but not applied remain in `markedListFilters` and still have to wait for
  // their turn.
  return change(state, {
    listFilters: {...listFilters, categories},
    markedListFilters: {...markedListFilters, categories},
    lastChangeFilterAnalyticsSource: 'bottomsheet',
  });
};

export const applySelectFilteringModal = <S extends WithFilters>(state: S): S => {
  const {filters: fullFilters, categories} = state.data.selectFilteringModal;
  // Brings the chips above the list in line with the groups chosen in the modal. Otherwise a chip
  // could contradict the filter it shares with a group.
  const fastFilters = mapFastWithFullFilters(state.data.listFilters.fastFilters, fullFilters);
  const listFilters: ListFilters = {fullFilters, fastFilters, categories};
  return change(state, {
    listFilters,
    markedListFilters: listFilters,
    hasUnappliedFilters: false,
    lastChangeFilterAnalyticsSource: 'burger',
  });
};

/** Adds the categories of a link to the first request, when their names aren't known yet. */
export const updateListFiltersWithUuids = <S extends WithFilters>(state: S, shouldClearUuids = false): S => {
  const {labelUuids, listFilters} = state.data;
  // Without uuids, the state is returned unchanged. An empty array does pass this check and
  // replaces the cuisines of the list with an empty list.
  if (!Array.isArray(labelUuids)) return state;
  // Only `uuid` and `isSelected` carry information. The empty strings just complete the type, and
  // `markedListFilters` isn't touched, so these entries don't reach the highlighted cuisines from
  // here.
  const categories = labelUuids.map((uuid: string) => ({
    uuid,
    title: '',
    subtitle: '',
    code: '',
    icon: '',
    iconUrl: '',
    isSelected: true,
  }));
  // Once the uuids are cleared, a further call stops at the check above and can't overwrite the
  // cuisines again.
  return change(state, {
    listFilters: {...listFilters, categories},
    ...(shouldClearUuids ? {labelUuids: null, isCategoriesReloaded: false} : {}),
  });
};
