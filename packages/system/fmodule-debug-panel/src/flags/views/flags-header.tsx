import {debounce} from '@lmco/core-utils';
import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {Chip, SearchField} from '@lmco/dsgn-sstm/views';
import {EFlagFilter} from '@lmco/smodule-feature-flags';
import {useEffect, useMemo} from 'react';
import {View} from 'react-native';
import type {FlagFilter} from '../state';
import {t} from '../texts';

const filters: readonly (readonly [filter: FlagFilter, label: string])[] = [
  [EFlagFilter.noRemote, t('filters.noRemoteFlag')],
  [EFlagFilter.withAB, t('filters.withAB')],
  [EFlagFilter.NoAB, t('filters.noAB')],
  [EFlagFilter.Reassigned, t('filters.reassigned')],
];

export type FlagsHeaderProps = {
  readonly searchDelay: number;
  readonly enabledFilters: readonly FlagFilter[];
  readonly onSearch: (text: string) => void;
  readonly onToggleFilter: (filter: FlagFilter) => void;
};

export const FlagsHeader = ({searchDelay, enabledFilters, onSearch, onToggleFilter}: FlagsHeaderProps) => {
  const {styles} = useStyles(stylesheet);
  const search = useMemo(() => debounce(onSearch, searchDelay), [onSearch, searchDelay]);
  useEffect(() => () => search.cancel(), [search]);
  return (
    <View style={styles.header}>
      <SearchField
        placeholder={t('search.searchBar')}
        hasPaddings={false}
        hasClearButton
        autoCorrect={false}
        autoCapitalize="none"
        onChangeText={search}
      />
      <View style={styles.filters}>
        {filters.map(([filter, label]) => (
          <Chip
            key={filter}
            label={label}
            isActive={enabledFilters.includes(filter)}
            onPress={() => onToggleFilter(filter)}
          />
        ))}
      </View>
    </View>
  );
};

const stylesheet = createStyleSheet(({components, paddings}) => ({
  header: {gap: paddings.x4},
  filters: {...components.row, flexWrap: 'wrap', gap: paddings.x3},
}));
