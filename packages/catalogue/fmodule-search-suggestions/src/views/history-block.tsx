import {connect} from '@lmco/core-runtime/views';
import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {PressArea, Typography} from '@lmco/dsgn-sstm/views';
import {AdsShelfCarousel} from '@lmco/fmodule-ads/views';
import {memo, useCallback} from 'react';
import {View} from 'react-native';
import type {Msg} from '../messages';
import {msgs} from '../messages';
import {moduleDefinition} from '../module';
import {type HistoryAndPopular, selectHistoryAndPopularState} from '../selectors';
import type {RecentItem} from '../state';
import {t} from '../texts';
import {PopularRequestCard, RecentSearchCard, SectionTitle} from './cards';
import {keepFocus} from './keep-focus';
import type {PressHistory} from './types';

export type HistoryBlockProps = {
  readonly state: HistoryAndPopular;
  readonly dispatch: (message: Msg) => void;
  readonly onPressSuggest: PressHistory;
  /** Hides the recent searches. */
  readonly isPopularOnly?: boolean;
};

const HistoryBlock = memo(({state, dispatch, onPressSuggest, isPopularOnly = false}: HistoryBlockProps) => {
  const {popularSuggestions, recentSearches, adsShelfFlags} = state;
  const hasRecent = recentSearches.length > 0 && !isPopularOnly;
  const {styles, theme} = useStyles(stylesheet);
  const remove = useCallback((item: RecentItem) => dispatch(msgs.tapRemoveRecentRequest(item)), [dispatch]);
  return (
    <View>
      {hasRecent ? (
        <View {...keepFocus}>
          <View style={styles.header}>
            <SectionTitle>{t('recentlySearch')}</SectionTitle>
            <PressArea
              aria-label={t('accessibility.clearRecent')}
              drawnHeight={24}
              onPress={() => dispatch(msgs.tapClearRecentRequests())}
              testID="RecentSearch-Clear"
            >
              <Typography.BodyM style={{color: theme.colors.text.textTertiary}}>
                {t('clear')}
              </Typography.BodyM>
            </PressArea>
          </View>
          {recentSearches.map((item, index) => (
            <RecentSearchCard
              key={item.value}
              item={item}
              index={index}
              onPress={onPressSuggest}
              onRemove={remove}
            />
          ))}
        </View>
      ) : null}
      {popularSuggestions.length > 0 ? (
        <View>
          <View style={styles.header}>
            <SectionTitle>{t('popularRequests')}</SectionTitle>
          </View>
          <View style={styles.popular}>
            {popularSuggestions.map((item, index) => (
              <PopularRequestCard key={item.name} item={item} index={index} onPress={onPressSuggest} />
            ))}
          </View>
        </View>
      ) : null}
      {/* At the end, because it loads late and would move any content below it. */}
      {adsShelfFlags && !isPopularOnly ? (
        <View style={styles.ads}>
          <AdsShelfCarousel flags={adsShelfFlags} hasReservedSpace testID="SuggestionsAdsShelf" />
        </View>
      ) : null}
    </View>
  );
});

export const SearchHistoryAndPopularSuggestionsRedesign = connect(
  moduleDefinition,
  HistoryBlock,
  selectHistoryAndPopularState,
);

const stylesheet = createStyleSheet(({components, paddings}) => ({
  header: {
    ...components.rowAI,
    justifyContent: 'space-between',
    paddingHorizontal: paddings.x8,
    paddingTop: paddings.x8,
    paddingBottom: paddings.x4,
  },
  ads: {paddingTop: paddings.x8},
  popular: {flexDirection: 'row', flexWrap: 'wrap', gap: paddings.x4, paddingHorizontal: paddings.x8},
}));
