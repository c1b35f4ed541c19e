import type {RealtimeItem} from '@lmco/fmodule-search-suggestions';
import type {PressSuggestion} from '@lmco/fmodule-search-suggestions/views';
import {
  NothingSuggested,
  SuggestionCard,
  SuggestionsSkeleton,
  useSuggestionsAnnounce,
} from '@lmco/fmodule-search-suggestions/views';
import {memo, useEffect, useRef} from 'react';
import {View} from 'react-native';
import {SEGGESTIONS_NUMBER} from '../ids';

type Props = {
  readonly suggestions: readonly RealtimeItem[];
  readonly isNothingSuggested: boolean;
  /** The results for the text are open or opening. */
  readonly isSearched: boolean;
  readonly isShowRealTimeSkeletons: boolean;
  readonly onPress: PressSuggestion;
  readonly onSuggestionViewed: () => void;
};

/** Completions of the typed text. */
export const RealTimeSuggestions = memo((props: Props) => {
  const {isNothingSuggested, isSearched, isShowRealTimeSkeletons, onPress, onSuggestionViewed} = props;
  const suggestions = props.suggestions.slice(0, SEGGESTIONS_NUMBER);
  const isListed = !isShowRealTimeSkeletons && (suggestions.length > 0 || isNothingSuggested);
  useSuggestionsAnnounce(isListed && !isSearched ? suggestions.length : undefined);
  const latestCallback = useRef(onSuggestionViewed);
  latestCallback.current = onSuggestionViewed;
  useEffect(() => {
    if (!isShowRealTimeSkeletons) latestCallback.current();
  }, [isShowRealTimeSkeletons]);
  if (isShowRealTimeSkeletons) return <SuggestionsSkeleton />;
  if (isNothingSuggested) return <NothingSuggested />;
  return (
    <View>
      {suggestions.map(({searchResult, searchResultFragments}, index) => (
        <SuggestionCard
          key={searchResult}
          index={index}
          searchResult={searchResult}
          searchResultFragments={searchResultFragments}
          onPress={onPress}
          testID="Suggestion-Card"
        />
      ))}
    </View>
  );
});
