import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {useCartSheetHeightReaction} from '@lmco/smodule-cart-bottom-sheet/views';
import {ScrollView} from 'react-native';
import {t} from '../texts';
import {SearchHistoryAndPopularSuggestionsRedesign} from './history-block';
import {RealtimeSuggestionsBlockRedesign} from './realtime-block';
import type {PressHistory, PressSuggestion} from './types';

export type SuggestionsProps = {
  readonly isVisible: boolean;
  readonly isRealtimeSuggestionsVisible: boolean;
  readonly isRecentAndPopularVisible: boolean;
  readonly suggestionsInstanceID: string;
  readonly onPopularOrRecentSuggestionPress: PressHistory;
  readonly onRealTimeSuggestionPress: PressSuggestion;
  /** Called for each new list of completions. Must be the same function on each render. */
  readonly onSuggestionViewed: () => void;
};

/** Fills the space below a search field while no results are shown. */
export const Suggestions = (props: SuggestionsProps) => {
  const {isVisible, isRealtimeSuggestionsVisible, isRecentAndPopularVisible, suggestionsInstanceID} = props;
  const {styles, theme} = useStyles(stylesheet);
  const cartHeight = useCartSheetHeightReaction();
  if (!isVisible) return null;
  return (
    <ScrollView
      aria-label={t('accessibility.screenName')}
      keyboardDismissMode="on-drag"
      style={styles.screen}
      contentContainerStyle={[
        styles.content,
        {paddingBottom: theme.paddings.x8 + styles.content.marginBottom + cartHeight},
      ]}
      testID="Suggestions"
    >
      {isRealtimeSuggestionsVisible ? (
        <RealtimeSuggestionsBlockRedesign
          instanceID={suggestionsInstanceID}
          onPressSuggest={props.onRealTimeSuggestionPress}
          onSuggestionViewed={props.onSuggestionViewed}
        />
      ) : null}
      {isRecentAndPopularVisible ? (
        <SearchHistoryAndPopularSuggestionsRedesign
          instanceID={suggestionsInstanceID}
          onPressSuggest={props.onPopularOrRecentSuggestionPress}
        />
      ) : null}
    </ScrollView>
  );
};

const stylesheet = createStyleSheet(({colors}, {insets}) => ({
  screen: {flex: 1, backgroundColor: colors.surface.surfacePrimary},
  content: {flexGrow: 1, marginBottom: insets.bottom},
}));
