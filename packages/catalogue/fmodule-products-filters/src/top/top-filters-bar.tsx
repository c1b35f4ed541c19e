import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {Rectangle, Skeleton, useSelectedInView} from '@lmco/dsgn-sstm/views';
import type {FilterBarMsg} from '@lmco/fmodule-products-list';
import {makeFiltersPress, makeSortPress, onTopFiltersPress} from '@lmco/fmodule-products-list';
import type {NormalizedFacets} from '@lmco/smodule-product-facets';
import {INITIAL_SORT_KEY} from '@lmco/smodule-product-facets';
import type {ProductFilter} from '@lmco/smodule-product-list-paginator';
import {useCallback, useMemo} from 'react';
import {ScrollView, View} from 'react-native';
import type {TopChip} from './chips';
import {getChips} from './chips';
import {FilterButton, SortButton} from './round-buttons';
import {TopFiltersItem} from './top-filters-item';

const SKELETON_WIDTHS = [40, 40, 156, 120, 96];

export const TopFiltersSkeleton = () => {
  const {styles} = useStyles(stylesheet);
  return (
    <View style={styles.waiting} testID="TopFiltersSkeleton">
      <Skeleton padding={0}>
        {SKELETON_WIDTHS.map((width, index) => (
          <Rectangle key={index} width={width} height={40} borderRadius={20} />
        ))}
      </Skeleton>
    </View>
  );
};

type Props = {
  readonly facets: NormalizedFacets | null;
  readonly chosen: ProductFilter;
  readonly sort?: string | undefined;
  readonly isFirstPageLoading?: boolean;
  readonly dispatch: (message: FilterBarMsg) => void;
};

/** Buttons for all filters and for sorting, and a chip for each facet. */
export const TopFiltersBar = ({facets, chosen, sort, isFirstPageLoading = false, dispatch}: Props) => {
  const {styles} = useStyles(stylesheet);
  const {row, selected} = useSelectedInView();
  const chips = useMemo(() => getChips(facets, chosen), [facets, chosen]);
  const press = useCallback(({key, value}: TopChip) => dispatch(onTopFiltersPress({key, value})), [dispatch]);
  const remove = useCallback(
    ({key}: TopChip) => dispatch(onTopFiltersPress({key, isRemoval: true})),
    [dispatch],
  );
  const openFilters = useCallback(() => dispatch(makeFiltersPress), [dispatch]);
  const openSort = useCallback(() => dispatch(makeSortPress), [dispatch]);

  if (chips.length === 0) return isFirstPageLoading ? <TopFiltersSkeleton /> : <View style={styles.row} />;
  return (
    <ScrollView
      ref={row}
      horizontal
      showsHorizontalScrollIndicator={false}
      style={styles.row}
      contentContainerStyle={styles.content}
      testID="TopFilters"
    >
      <FilterButton
        isFiltersEnabled={Object.keys(chosen).length > 0}
        onPress={openFilters}
        testID="TopFilters"
      />
      <SortButton
        isSortsEnabled={sort !== undefined && sort !== INITIAL_SORT_KEY}
        onPress={openSort}
        testID="TopFilters"
      />
      {chips.map(chip => (
        <View key={chip.key} ref={chip.isActive ? selected : undefined} collapsable={false}>
          <TopFiltersItem chip={chip} onPress={press} onRemovePress={remove} testID="TopFilters" />
        </View>
      ))}
    </ScrollView>
  );
};

const stylesheet = createStyleSheet(({components, paddings}) => ({
  // Otherwise the scroll view would take all the free height.
  row: {flexGrow: 0, flexShrink: 0, minHeight: 40},
  content: {...components.rowAI, gap: paddings.x3, paddingHorizontal: paddings.x8},
  waiting: {
    ...components.row,
    overflow: 'hidden',
    gap: paddings.x3,
    height: 40,
    paddingHorizontal: paddings.x8,
  },
}));
