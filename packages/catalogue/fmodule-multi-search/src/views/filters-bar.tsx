import {createStyleSheet, IconNames, useStyles} from '@lmco/dsgn-sstm';
import {Chip} from '@lmco/dsgn-sstm/views';
import {ListSortButton} from '@lmco/fmodule-products-filters/views';
import type {ESortKey} from '@lmco/smodule-product-facets';
import {memo} from 'react';
import {ScrollView} from 'react-native';
import type {VerticalFilter} from '../server';
import {t} from '../texts';

type Props = {
  readonly filters: readonly VerticalFilter[];
  readonly chosenCode: string | undefined;
  readonly sort: ESortKey;
  readonly onFilterPress: (code: string) => void;
  readonly onSortPress: () => void;
};

/** Filters by kind of store, and the sort order. */
export const FiltersBar = memo(({filters, chosenCode, sort, onFilterPress, onSortPress}: Props) => {
  const {styles} = useStyles(stylesheet);
  return (
    <ScrollView
      horizontal
      showsHorizontalScrollIndicator={false}
      style={styles.bar}
      contentContainerStyle={styles.content}
      aria-label={t('accessibility.filters')}
      testID="MultiSearchFilters"
    >
      {filters.length > 1
        ? filters.map(({code, name}) => {
            const isActive = code === chosenCode;
            return (
              <Chip
                key={code}
                size="l"
                label={{text: name, style: isActive ? 'semibold' : 'regular'}}
                isActive={isActive}
                accessibilityRole="radio"
                accessibilityState={{checked: isActive}}
                accessibilityLabel={t('accessibility.filter', {name})}
                onPress={() => onFilterPress(code)}
                prefixTestID={`MultiSearchFilter.${code}`}
              />
            );
          })
        : null}
      {filters.length > 1 ? (
        <ListSortButton onPress={onSortPress} />
      ) : (
        // Without filters there is room for the name of the sort order.
        <Chip
          size="l"
          label={t(`sort.${sort}`)}
          leftIcon={{name: IconNames.catalogSorting16}}
          accessibilityLabel={`${t('sort.title')}: ${t(`sort.${sort}`)}`}
          onPress={onSortPress}
          prefixTestID="MultiSearchSort"
        />
      )}
    </ScrollView>
  );
});

const stylesheet = createStyleSheet(({paddings}) => ({
  bar: {flexGrow: 0, marginTop: paddings.x2, marginBottom: paddings.x6},
  content: {gap: 6, paddingHorizontal: paddings.x8},
}));
