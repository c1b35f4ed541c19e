import type {MessageOf, Update} from '@lmco/core-runtime';
import {m, next, pair} from '@lmco/core-runtime';
import {makeNavigateEffect} from '@lmco/smodule-navigation';
import {RESTAURANTS_LIST_FILTERING_MODAL, SELECT_RESTAURANTS_CATEGORIES_MODAL} from '../ids';
import type {FullFilterChange} from './operations';
import {areListFiltersEqual} from './operations';
import type {WithFilters} from './types';
import type {CategoryChange, DeliveryTimeChange, FastFilterChange, StoredFilters} from './updaters';
import {
  applyMarkedFilters,
  applySelectCategoriesModal,
  applySelectFilteringModal,
  fillSelectCategoriesModal,
  fillSelectFilteringModal,
  markStoredFilters,
  resetAllFilters,
  resetSelectCategoriesModal,
  resetSelectFilteringModal,
  updateCategoriesModalCategory,
  updateDeliveryTimeFilter,
  updateFastCategoryFilter,
  updateFastFilters,
  updateFilteringModalCategory,
  updateFilteringModalFullFilter,
} from './updaters';

/** Messages from the chips and the modals to the list. */
export const filterMsgs = m.messages({
  CHANGE_CATEGORY_FILTER: m.payload<CategoryChange>(),
  CHANGE_FAST_FILTER: m.payload<FastFilterChange>(),
  /** Filters that were selected before the page was reloaded. */
  markKept: m.payload<StoredFilters>(),
  APPLY_MARKED_FILTERS: m.payload('void'),
  RESET_ALL_FILTERS: m.payload('void'),

  OPEN_FILTERING_MODAL: m.payload('void'),
  CHANGE_FILTERING_MODAL_FILTER: m.payload<FullFilterChange>(),
  CHANGE_FILTERING_MODAL_DELIVERY_TIME: m.payload<DeliveryTimeChange>(),
  CHANGE_FILTERING_MODAL_CATEGORY: m.payload<CategoryChange>(),
  RESET_FILTERING_MODAL: m.payload('void'),
  APPLY_FILTERING_MODAL: m.payload('void'),

  OPEN_CATEGORIES_MODAL: m.payload('void'),
  CHANGE_CATEGORIES_MODAL_CATEGORY: m.payload<CategoryChange>(),
  RESET_CATEGORIES_MODAL: m.payload('void'),
  APPLY_CATEGORIES_MODAL: m.payload('void'),
});
export type FilterMsg = MessageOf<typeof filterMsgs>;

/**
 * The handlers of these messages, for the list's `makeUpdate`. `reload` gets the state with the new filters,
 * which the list hasn't been loaded with yet.
 */
export const makeFilterHandlers = <S extends WithFilters, E extends {readonly id: string}>(
  reload: (state: S, env: E) => Update<S>,
) => ({
  CHANGE_CATEGORY_FILTER: (state: S, change: CategoryChange, env: E): Update<S> => {
    const changed = updateFastCategoryFilter(state, change);
    return change.isMarkOnly ? next(changed) : reload(changed, env);
  },
  CHANGE_FAST_FILTER: (state: S, change: FastFilterChange, env: E): Update<S> => {
    const changed = updateFastFilters(state, change);
    return change.isMarkOnly ? next(changed) : reload(changed, env);
  },
  markKept: (state: S, kept: StoredFilters): Update<S> => next(markStoredFilters(state, kept)),
  /** A chip that was pressed twice changes nothing, so the list isn't reloaded. */
  APPLY_MARKED_FILTERS: (state: S, _: undefined, env: E): Update<S> => {
    const applied = applyMarkedFilters(state);
    return areListFiltersEqual(state.data.listFilters, applied.data.listFilters)
      ? next(applied)
      : reload(applied, env);
  },
  RESET_ALL_FILTERS: (state: S, _: undefined, env: E): Update<S> => reload(resetAllFilters(state), env),

  OPEN_FILTERING_MODAL: (state: S, _: undefined, {id: instanceID}: E): Update<S> =>
    pair(
      fillSelectFilteringModal(state),
      makeNavigateEffect({name: RESTAURANTS_LIST_FILTERING_MODAL, params: {instanceID}}),
    ),
  CHANGE_FILTERING_MODAL_FILTER: (state: S, change: FullFilterChange): Update<S> =>
    next(updateFilteringModalFullFilter(state, change)),
  CHANGE_FILTERING_MODAL_DELIVERY_TIME: (state: S, choices: DeliveryTimeChange): Update<S> =>
    next(updateDeliveryTimeFilter(state, choices)),
  CHANGE_FILTERING_MODAL_CATEGORY: (state: S, change: CategoryChange): Update<S> =>
    next(updateFilteringModalCategory(state, change)),
  RESET_FILTERING_MODAL: (state: S): Update<S> => next(resetSelectFilteringModal(state)),
  APPLY_FILTERING_MODAL: (state: S, _: undefined, env: E): Update<S> =>
    reload(applySelectFilteringModal(state), env),

  OPEN_CATEGORIES_MODAL: (state: S, _: undefined, {id: instanceID}: E): Update<S> =>
    pair(
      fillSelectCategoriesModal(state),
      makeNavigateEffect({name: SELECT_RESTAURANTS_CATEGORIES_MODAL, params: {instanceID}}),
    ),
  CHANGE_CATEGORIES_MODAL_CATEGORY: (state: S, change: CategoryChange): Update<S> =>
    next(updateCategoriesModalCategory(state, change)),
  RESET_CATEGORIES_MODAL: (state: S): Update<S> => next(resetSelectCategoriesModal(state)),
  APPLY_CATEGORIES_MODAL: (state: S, _: undefined, env: E): Update<S> =>
    reload(applySelectCategoriesModal(state), env),
});
