import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {PressArea, Typography} from '@lmco/dsgn-sstm/views';
import type {PopularPhrase} from '@lmco/fmodule-search-suggestions';
import type {PressHistory} from '@lmco/fmodule-search-suggestions/views';
import {
  keepFocus,
  PopularRequestCard,
  RecentSearchCard,
  SectionTitle,
} from '@lmco/fmodule-search-suggestions/views';
import {memo, useMemo} from 'react';
import {View} from 'react-native';
import type {ViewState} from '../state';
import {t} from '../texts';

const MAX_RECENT = 5;
const MAX_POPULAR_QUERIES = 12;

type RecentProps = {
  readonly recent: ViewState['recentSearches'];
  readonly onPress: PressHistory;
  readonly onRemove: (item: {readonly value: string}) => void;
  readonly onClear: () => void;
};

/** Recent searches of the customer, the latest first. */
export const RecentSearches = memo(({recent, onPress, onRemove, onClear}: RecentProps) => {
  const {styles} = useStyles(stylesheet);
  const latest = useMemo(
    () => [...recent].sort((one, other) => other.updatedAt - one.updatedAt).slice(0, MAX_RECENT),
    [recent],
  );
  if (latest.length === 0) return null;
  return (
    <View {...keepFocus}>
      <View style={styles.header}>
        <SectionTitle>{t('recent.title')}</SectionTitle>
        <PressArea
          aria-label={t('accessibility.clearRecent')}
          drawnHeight={24}
          onPress={onClear}
          testID="RecentSearch-Clear"
        >
          <Typography.BodyM style={styles.clear}>{t('clear')}</Typography.BodyM>
        </PressArea>
      </View>
      {latest.map((item, index) => (
        <RecentSearchCard key={item.value} item={item} index={index} onPress={onPress} onRemove={onRemove} />
      ))}
    </View>
  );
});

type PopularProps = {readonly popular: readonly PopularPhrase[]; readonly onPress: PressHistory};

export const PopularSearches = memo(({popular, onPress}: PopularProps) => {
  const {styles} = useStyles(stylesheet);
  if (popular.length === 0) return null;
  return (
    <View>
      <View style={styles.header}>
        <SectionTitle>{t('popular.title')}</SectionTitle>
      </View>
      <View style={styles.pills}>
        {popular.slice(0, MAX_POPULAR_QUERIES).map((item, index) => (
          <PopularRequestCard key={item.name} item={item} index={index} onPress={onPress} />
        ))}
      </View>
    </View>
  );
});

const stylesheet = createStyleSheet(({components, colors, paddings}) => ({
  header: {
    ...components.rowAI,
    justifyContent: 'space-between',
    paddingHorizontal: paddings.x8,
    paddingTop: paddings.x8,
    paddingBottom: paddings.x4,
  },
  clear: {color: colors.text.textTertiary},
  pills: {flexDirection: 'row', flexWrap: 'wrap', gap: paddings.x4, paddingHorizontal: paddings.x8},
}));
