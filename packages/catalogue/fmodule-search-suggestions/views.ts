export {redesignedCards} from './src/views/cards';
export {
  SearchHistoryAndPopularSuggestions,
  SearchHistoryAndPopularSuggestionsRedesign,
} from './src/views/history-block';
export {keepFocus} from './src/views/keep-focus';
export {ListHeaderComponent, renderListHeader} from './src/views/list-header';
export {olderCards} from './src/views/older-cards';
export {RealtimeSuggestionsBlock, RealtimeSuggestionsBlockRedesign} from './src/views/realtime-block';
export type {SuggestionsProps} from './src/views/suggestions';
export {Suggestions} from './src/views/suggestions';
export {SuggestionsSkeleton} from './src/views/suggestions-skeleton';
export type {PressHistory, PressSuggestion, SuggestionCardProps} from './src/views/types';
