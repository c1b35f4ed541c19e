import type {RealtimeItem} from '@lmco/fmodule-search-suggestions';
import type {PressSuggestion} from '@lmco/fmodule-search-suggestions/views';
import {NothingSuggested, SuggestionCard, SuggestionsSkeleton} from '@lmco/fmodule-search-suggestions/views';
import {memo, useEffect, useRef} from 'react';
import {View} from 'react-native';
import {SEGGESTIONS_NUMBER} from '../ids';

type Props = {
  readonly suggestions: readonly RealtimeItem[];
  readonly isNothingSuggested: boolean;
  readonly isShowRealTimeSkeletons: boolean;
  readonly onPress: PressSuggestion;
  readonly onSuggestionViewed: () => void;
};

/** Completions of the typed text. */
export const RealTimeSuggestions = memo((props: Props) => {
  const {suggestions, isShowRealTimeSkeletons, onPress, onSuggestionViewed} = props;
  const latestCallback = useRef(onSuggestionViewed);
  latestCallback.current = onSuggestionViewed;
  useEffect(() => {
    if (!isShowRealTimeSkeletons) latestCallback.current();
  }, [isShowRealTimeSkeletons]);
  if (isShowRealTimeSkeletons) return <SuggestionsSkeleton />;
  if (props.isNothingSuggested) return <NothingSuggested />;
  return (
    <View>
      {suggestions.slice(0, SEGGESTIONS_NUMBER).map(({searchResult, searchResultFragments}, index) => (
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
