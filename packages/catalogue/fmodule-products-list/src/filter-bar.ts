import type {MessageOf} from '@lmco/core-runtime';
import {m} from '@lmco/core-runtime';
import type {ProductFilter} from '@lmco/smodule-product-list-paginator';
import type {ProductsListState} from './state';

/** Messages from the filter bar above a list to the module behind it. */
export const filterBarMsgs = m.messages({
  ON_PRESS_TOP_FILTERS: m.payload<{
    readonly key: string;
    readonly value?: string | number | undefined;
    /** The cross was pressed. */
    readonly isRemoval?: boolean;
  }>(),
  ON_FILTERS: m.payload('void'),
  ON_PRESS_SORT: m.payload('void'),
  ON_PRESS_CATEGORY_FILTER: m.payload('void'),
  SELECT_CATEGORY: m.payload<{readonly id: number; readonly name: string}>(),
  APPLY_FILTERS: m.payload<ProductFilter>(),
  APPLY_SORT: m.payload<{readonly key: string}>(),
  UPDATE_PRODUCTS_LIST: m.payload<ProductsListState>(),
  TAP_CLOSE_MODAL: m.payload('void'),
});
export type FilterBarMsg = MessageOf<typeof filterBarMsgs>;

export const MsgType = {
  ON_PRESS_TOP_FILTERS: filterBarMsgs.ON_PRESS_TOP_FILTERS.type,
  ON_PRESS_FILTERS: filterBarMsgs.ON_FILTERS.type,
  ON_PRESS_SORT: filterBarMsgs.ON_PRESS_SORT.type,
  ON_PRESS_CATEGORY_FILTER: filterBarMsgs.ON_PRESS_CATEGORY_FILTER.type,
  SELECT_CATEGORY: filterBarMsgs.SELECT_CATEGORY.type,
  APPLY_FILTERS: filterBarMsgs.APPLY_FILTERS.type,
  APPLY_SORT: filterBarMsgs.APPLY_SORT.type,
  UPDATE_PRODUCTS_LIST: filterBarMsgs.UPDATE_PRODUCTS_LIST.type,
  TAP_CLOSE_MODAL: filterBarMsgs.TAP_CLOSE_MODAL.type,
} as const;

export const {
  ON_PRESS_TOP_FILTERS: onTopFiltersPress,
  SELECT_CATEGORY: makeSelectCategoryMsg,
  APPLY_FILTERS: onApplyFilters,
} = filterBarMsgs;
export const onApplySort = (key: string) => filterBarMsgs.APPLY_SORT({key});
export const makeFiltersPress = filterBarMsgs.ON_FILTERS();
export const makeSortPress = filterBarMsgs.ON_PRESS_SORT();
export const makeCategoryPress = filterBarMsgs.ON_PRESS_CATEGORY_FILTER();
export const makeTapCloseModalMsg = filterBarMsgs.TAP_CLOSE_MODAL();
