export {toPopularPhrases, toRealtimeItems} from './src/answers';
export {publicSearchSuggestionsApi} from './src/api';
export {EMasterCategoryClick, ESearchBlock, searchEventCreator, searchEventsCreator} from './src/events';
export {parseSearchResultFragments} from './src/fragments';
export {definitionId, SearchBlock} from './src/ids';
export type {RecentSearches} from './src/recent-searches';
export {RECENT_SEARCHES_KEY, recentSearches} from './src/recent-searches';
export {getBlockSuggestions, getRecentlySearches, getSuggestionsStateFormEnv} from './src/selectors';
export type {PopularAnswer, PopularPhrase, RealtimeAnswer} from './src/server';
export {
  PopularSuggestionsHttpSchema,
  RealtimeSuggestionsHttpSchema,
  realtimeSuggestions,
  SuggestionTypeDTO,
} from './src/server';
export type {Fragment, RealtimeItem} from './src/state';
