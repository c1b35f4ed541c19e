import {createStyleSheet, IconNames, useStyles} from '@lmco/dsgn-sstm';
import {Chip, FiltersButton} from '@lmco/dsgn-sstm/views';
import {memo} from 'react';
import {ScrollView} from 'react-native';
import type {Msg} from '../../list/messages';
import {msgs} from '../../list/messages';
import type {ChoosenFilters, ComboFilter} from '../../list/state';
import {t} from '../../list/texts';
import {countFilters, listFilterChips} from '../filters';

export const FAST_FILTERS_HEIGHT = 64;

type ChipProps = {readonly filter: ComboFilter; readonly dispatch: (message: Msg) => void};

/**
 * A selected filter, which a press removes. The price limit has no chip, because it isn't a choice of one
 * value.
 */
export const FilterChip = memo(({filter, dispatch}: ChipProps) => {
  const {theme} = useStyles();
  if (filter.type === 'priceLimit') return null;
  const {name} = filter;
  return (
    <Chip
      size="l"
      label={{text: name, style: 'semibold'}}
      rightIcon={{name: IconNames.lineCross16, color: theme.colors.text.textTertiary}}
      accessibilityLabel={t('accessibility.reset', {name})}
      onPress={() => dispatch(msgs.resetFilter(filter))}
      prefixTestID="ComboFilterChip"
    />
  );
});

type Props = {readonly filters: ChoosenFilters; readonly dispatch: (message: Msg) => void};

/** The number of combos, and the selected filters. */
export const FastFilters = memo(({filters, dispatch}: Props) => {
  const {styles} = useStyles(stylesheet);
  const count = countFilters(filters);
  return (
    <ScrollView
      horizontal
      showsHorizontalScrollIndicator={false}
      style={styles.row}
      contentContainerStyle={styles.content}
      testID="ComboFastFilters"
    >
      <FiltersButton
        count={count}
        onPress={() => dispatch(msgs.showFiltersScreen())}
        accessibilityLabel={
          count > 0 ? t('accessibility.filtersChosen', {amount: count}) : t('accessibility.filters')
        }
        prefixTestID="ComboFilters"
      />
      <Chip
        size="l"
        label={{text: t('fastFilters.amountOfCombo.title', {count: filters.amount}), style: 'semibold'}}
        rightIcon={{name: IconNames.chevronsChevronDown16}}
        onPress={() => dispatch(msgs.amountOfComboFastFilterPress())}
        prefixTestID="ComboAmount"
      />
      {listFilterChips(filters).map(filter => (
        <FilterChip key={`${filter.type} ${filter.id}`} filter={filter} dispatch={dispatch} />
      ))}
    </ScrollView>
  );
});

const stylesheet = createStyleSheet(({components, paddings}) => ({
  row: {flexGrow: 0},
  content: {
    ...components.rowAI,
    gap: paddings.x3,
    height: FAST_FILTERS_HEIGHT,
    paddingHorizontal: paddings.x8,
  },
}));
