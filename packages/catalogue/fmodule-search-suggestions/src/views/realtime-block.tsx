import {connect} from '@lmco/core-runtime/views';
import {useIsTakingLong} from '@lmco/utils-views';
import {memo, useEffect, useRef} from 'react';
import {View} from 'react-native';
import type {Msg} from '../messages';
import {moduleDefinition} from '../module';
import {selectRealtimeSuggestionsState} from '../selectors';
import {type RealtimeSuggestions, StateType} from '../state';
import {SuggestionCard} from './cards';
import {NothingSuggested} from './nothing-suggested';
import {SuggestionsSkeleton} from './suggestions-skeleton';
import type {PressSuggestion} from './types';
import {useSuggestionsAnnounce} from './use-suggestions-announce';

export type RealtimeBlockProps = {
  readonly state: RealtimeSuggestions;
  readonly dispatch: (message: Msg) => void;
  readonly onPressSuggest: PressSuggestion;
  /** Called once for each new list. Must be the same function on each render. */
  readonly onSuggestionViewed: () => void;
};

/**
 * Until this time has passed, the previous completions stay, so that a quick response causes no flash of the
 * skeleton.
 */
const SKELETON_DELAY_MS = 200;

const RealtimeBlock = memo(({state, onPressSuggest, onSuggestionViewed}: RealtimeBlockProps) => {
  const {type, data} = state;
  const isReady = type === StateType.READY;
  useEffect(() => {
    if (isReady) onSuggestionViewed();
  }, [isReady, onSuggestionViewed]);
  useSuggestionsAnnounce(isReady ? data.length : undefined);
  const hasLoadedOnce = useRef(false);
  hasLoadedOnce.current ||= isReady;
  const isLoading = type === StateType.LOADING;
  if (
    useIsTakingLong(SKELETON_DELAY_MS, isLoading) ||
    (isLoading && data.length === 0 && !hasLoadedOnce.current)
  )
    return <SuggestionsSkeleton />;
  if (data.length === 0 && (isReady || isLoading)) return <NothingSuggested />;
  const items = type === StateType.FAILED ? [] : data;
  return (
    <View>
      {items.map(({searchResult, searchResultFragments}, index) => (
        <SuggestionCard
          key={searchResult}
          index={index}
          searchResult={searchResult}
          searchResultFragments={searchResultFragments}
          onPress={onPressSuggest}
          testID="Suggestion-Card"
        />
      ))}
    </View>
  );
});

export const RealtimeSuggestionsBlockRedesign = connect(
  moduleDefinition,
  RealtimeBlock,
  selectRealtimeSuggestionsState,
);
