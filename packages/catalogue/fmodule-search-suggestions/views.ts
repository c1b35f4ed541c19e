export {PopularRequestCard, RecentSearchCard, SectionTitle, SuggestionCard} from './src/views/cards';
export {SearchHistoryAndPopularSuggestionsRedesign} from './src/views/history-block';
export {keepFocus} from './src/views/keep-focus';
export {NothingSuggested} from './src/views/nothing-suggested';
export {RealtimeSuggestionsBlockRedesign} from './src/views/realtime-block';
export {Suggestions} from './src/views/suggestions';
export {SuggestionsSkeleton} from './src/views/suggestions-skeleton';
export type {PressHistory, PressSuggestion} from './src/views/types';
export {useSuggestionsAnnounce} from './src/views/use-suggestions-announce';
