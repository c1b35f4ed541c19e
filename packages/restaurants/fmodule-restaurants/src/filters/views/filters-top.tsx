import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {useDebounced} from '@lmco/fmodule-store-filtered-screen/views';
import {preloadScreens} from '@lmco/smodule-navigation';
import {memo, useCallback, useEffect} from 'react';
import {View} from 'react-native';
import {RESTAURANTS_LIST_FILTERING_MODAL, SELECT_RESTAURANTS_CATEGORIES_MODAL} from '../../ids';
import type {FilterMsg} from '../messages';
import {filterMsgs} from '../messages';
import {getFiltersSummary} from '../selectors';
import type {Category, ListFilters} from '../types';
import type {FastFilterChange} from '../updaters';
import {CategoryRow, CategoryRowSkeleton} from './category-row';
import {FastFilterList, FastFilterListSkeleton} from './fast-filter-list';

type Props = {
  /** The highlighted filters, which can be ahead of the list. */
  readonly filters: ListFilters;
  /** Whether it isn't known yet which filters are available. */
  readonly isLoading?: boolean | undefined;
  readonly dispatch: (message: FilterMsg) => void;
};

/** The screens that the next press may open. */
const SCREENS = [RESTAURANTS_LIST_FILTERING_MODAL, SELECT_RESTAURANTS_CATEGORIES_MODAL] as const;

const TEST_ID = 'RestaurantsFilters';

/**
 * The cuisines, with the chips below them. A press is visible at once. The list is reloaded when no further
 * press follows.
 */
export const FiltersTop = memo(({filters, isLoading = false, dispatch}: Props) => {
  const {styles} = useStyles(stylesheet);
  const {categories, fastFilters} = filters;
  const apply = useDebounced(dispatch, filterMsgs.APPLY_MARKED_FILTERS);
  const changeCategory = useCallback(
    ({uuid, isSelected}: Category) => {
      dispatch(filterMsgs.CHANGE_CATEGORY_FILTER({uuid, isSelected: !isSelected, isMarkOnly: true}));
      apply(undefined);
    },
    [dispatch, apply],
  );
  const changeFilter = useCallback(
    (change: FastFilterChange) => {
      dispatch(filterMsgs.CHANGE_FAST_FILTER({...change, isMarkOnly: true}));
      apply(undefined);
    },
    [dispatch, apply],
  );
  useEffect(() => {
    if (!isLoading) preloadScreens(SCREENS);
  }, [isLoading]);
  const openAll = useCallback(() => dispatch(filterMsgs.OPEN_FILTERING_MODAL()), [dispatch]);
  const openCategories = useCallback(() => dispatch(filterMsgs.OPEN_CATEGORIES_MODAL()), [dispatch]);

  if (isLoading)
    return (
      <View style={styles.top}>
        <CategoryRowSkeleton />
        <FastFilterListSkeleton isShowMenuButton />
      </View>
    );
  return (
    <View style={styles.top}>
      {categories.length > 0 ? (
        <CategoryRow
          categories={categories}
          onPress={changeCategory}
          onShowAll={openCategories}
          testID={`${TEST_ID}Categories`}
        />
      ) : null}
      <FastFilterList
        fastFilters={fastFilters}
        selectedFiltersAmount={getFiltersSummary(filters).selectedFiltersAmount}
        onChange={changeFilter}
        onMenuPress={openAll}
        testID={TEST_ID}
      />
    </View>
  );
});

const stylesheet = createStyleSheet(({colors, paddings, roundings}) => ({
  top: {
    paddingTop: paddings.x4,
    borderBottomLeftRadius: roundings.x10,
    borderBottomRightRadius: roundings.x10,
    backgroundColor: colors.surface.surfacePrimary,
  },
}));
